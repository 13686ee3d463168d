namespace Duneshift.Services.Functions.Login;

/// <summary>Returns the remote configuration, also before a login.</summary>
internal sealed class GetRemoteConfiguration : ServiceFunction<GetRemoteConfigurationRequest, GetRemoteConfigurationReply>
{
    public override bool NeedsSession => false;

    public override GetRemoteConfigurationReply Answer(Call call, GetRemoteConfigurationRequest wish) => new("", call.Tables.RemoteConfiguration);
}
