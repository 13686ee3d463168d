using Duneshift.Engine.Scenes;
using Duneshift.Engine.Storage;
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
        // The remote configuration applies from the first login on.
        if (!m_HasAskedForConfiguration) FetchRemoteConfiguration();
        // The device's own key may still open another account, which the player has replaced with this one.
        if (Registry.IsSignInLate)
            OnlineServicePF.LoginHindrance = "ID_KeyRingLocked";
        else if (Registry.LoginType == LoginType.Apple && Registry.AppleIdentityToken is { Length: > 0 } identity)
            OnlineServicePF.LoginWithApple(identity, null, LoginWithoutSignIn);
        else if (Registry.LoginType == LoginType.Facebook && Registry.FacebookAccessToken is { Length: > 0 } token)
            OnlineServicePF.LoginWithFacebook(token, null, LoginWithoutSignIn);
        else
            LoginWithCustomId();
    }

    /// <summary>
    /// Called when the sign-in opens no account any more, for example because the account was deleted on another device. The profile
    /// mustn't call the next one connected.
    /// </summary>
    private void LoginWithoutSignIn()
    {
        Registry.ForgetSignIn();
        LoginWithCustomId();
    }

    /// <summary>The id gives access to the player's account, so it is random and not derived from the device.</summary>
    private void LoginWithCustomId()
    {
        if (Registry.IsCustomAuthIdHeldBack)
        {
            OnlineServicePF.LoginHindrance = Secrets.IsFileHeld ? "ID_LoginFileHeld" : "ID_KeyRingLocked";
            return;
        }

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

    /// <summary>Repeats the request until there is an answer.</summary>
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
