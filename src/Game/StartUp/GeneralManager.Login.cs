using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;

namespace Duneshift.Game.StartUp;

public sealed partial class GeneralManager
{
    private const float SecondsBetweenLogins = 4;

    private bool m_TriedCreatingNewAccount;
    private bool m_HasAskedForConfiguration;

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
        if (!m_HasAskedForConfiguration) FetchRemoteConfiguration();
        // The device's own key may still open another account, which the player has left for this one.
        if (Registry.LoginType == LoginType.Apple && Registry.AppleIdentityToken is { Length: > 0 } identity)
            OnlineServicePF.LoginWithApple(identity, null, LoginWithCustomId);
        else if (Registry.LoginType == LoginType.Facebook && Registry.FacebookAccessToken is { Length: > 0 } token)
            OnlineServicePF.LoginWithFacebook(token, null, LoginWithCustomId);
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
            if (mustBeNew) Registry.CustomAuthId = Guid.NewGuid().ToString();
            else if (!Registry.TryFindCustomAuthId()) return;
            Registry.Save();
        }

        OnlineServicePF.LoginWithCustomId(Registry.CustomAuthId);
    }

    /// <summary>Asks until there is an answer: the login may get its own when this one was lost.</summary>
    private void FetchRemoteConfiguration()
    {
        m_HasAskedForConfiguration = true;
        BackendClient.Send(new GetRemoteConfigurationRequest(), RemoteConfiguration.Receive, error =>
        {
            OnlineServicePF.OnPlayFabError(error);
            Timers.AfterReal(SecondsBetweenLogins, FetchRemoteConfiguration, this);
        });
    }
}
