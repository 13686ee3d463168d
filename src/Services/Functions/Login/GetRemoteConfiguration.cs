namespace Duneshift.Services.Functions.Login;

/// <summary>Values by which games that are installed already are tuned; any game may ask, also before a login.</summary>
internal sealed class GetRemoteConfiguration : ServiceFunction<GetRemoteConfigurationRequest, GetRemoteConfigurationReply>
{
    public override bool NeedsSession => false;

    public override GetRemoteConfigurationReply Answer(Call call, GetRemoteConfigurationRequest wish) => new("", call.Tables.RemoteConfiguration);
}
