using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;

namespace Duneshift.Game.StartUp;

public sealed partial class GeneralManager
{
    private const float SecondsBetweenLogins = 4;

    private bool m_TriedCreatingNewAccount;

    private IEnumerator<Wait?> KeepLoggedIn()
    {
        while (true)
        {
            if (!OnlineServicePF.IsLoggedIn() && !OnlineServicePF.IsLoggingIn) Login();
            yield return Wait.RealSeconds(SecondsBetweenLogins);
        }
    }

    private void Login()
    {
        // Values that are tuned from afar count from the first login on.
        if (!RemoteConfiguration.IsLoaded) FetchRemoteConfiguration();
        if (Registry.LoginType == LoginType.Apple && Registry.AppleIdentityToken is { Length: > 0 } token)
            OnlineServicePF.LoginWithApple(token, null, LoginWithCustomId);
        else
            LoginWithCustomId();
    }

    /// <summary>Whoever knows the id is logged in as the player, so it is random and not the device's own.</summary>
    private void LoginWithCustomId()
    {
        if (Registry.IsCustomAuthIdHeldBack) return;
        var mustBeNew = OnlineServicePF.LoginFailedAccountDeleted && !m_TriedCreatingNewAccount;
        if (mustBeNew || Registry.CustomAuthId.Length == 0)
        {
            m_TriedCreatingNewAccount |= mustBeNew;
            Registry.CustomAuthId = Guid.NewGuid().ToString();
            Registry.Save();
        }

        OnlineServicePF.LoginWithCustomId(Registry.CustomAuthId);
    }

    private static void FetchRemoteConfiguration() => BackendClient.Send("getRemoteConfiguration", null,
        document => RemoteConfiguration.Receive(document?.ToJsonString() ?? ""), OnlineServicePF.OnPlayFabError);
}
