namespace Duneshift.Services.Functions.Login;

/// <summary>Values by which games that are installed already are tuned; any game may ask, also before a login.</summary>
internal sealed class GetRemoteConfiguration : UntypedFunction
{
    public override bool NeedsSession => false;

    public override object Answer(Call call) => new { Tag = "", Values = call.Tables.RemoteConfiguration };
}
