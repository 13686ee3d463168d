namespace Duneshift.Services.Functions.Login;

internal sealed class GetTime : UntypedFunction
{
    public override bool NeedsSession => false;

    public override object Answer(Call call) => new { Time = DateTimeOffset.FromUnixTimeSeconds(call.Now).UtcDateTime };
}
