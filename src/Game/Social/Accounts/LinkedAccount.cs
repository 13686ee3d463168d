using Duneshift.Game.Backend;

namespace Duneshift.Game.Social;

/// <summary>Links the player's account to sign-ins, and unlinks it.</summary>
internal static class LinkedAccount
{
    public static bool IsLinked(LoginType kind) => kind == LoginType.Apple ? Registry.AppleLinked : Registry.FacebookLinked;

    public static ProviderSignIn SignInOf(LoginType kind) => kind == LoginType.Apple ? AppleSignIn.Instance : FacebookSignIn.Instance;

    /// <summary>Links the present sign-in to the player's account, which it then opens from any device.</summary>
    /// <param name="force">Takes the sign-in away from another account if necessary.</param>
    public static void Link(LoginType kind, bool force, Action linked, Action? isTaken = null)
    {
        var token = SignInOf(kind).IdentityToken;
        if (kind == LoginType.Apple) OnlineServicePF.LinkApple(token, force, Remember, isTaken);
        else OnlineServicePF.LinkFacebook(token, force, Remember, isTaken);

        void Remember()
        {
            RememberLink(kind);
            linked();
        }
    }

    /// <summary>Removes the sign-in, so that only this device opens the account.</summary>
    public static void Unlink(LoginType kind, Action unlinked) => LinkDevice(() =>
    {
        SignInOf(kind).Forget();
        Registry.ForgetSignIn();
        if (kind == LoginType.Apple) OnlineServicePF.UnlinkApple(unlinked);
        else OnlineServicePF.UnlinkFacebook(unlinked);
    });

    /// <summary>Switches from this device's account to the one that the sign-in opens.</summary>
    public static void LogInWithOld(LoginType kind, Action loggedIn)
    {
        var token = SignInOf(kind).IdentityToken;
        if (kind == LoginType.Apple) OnlineServicePF.LoginWithApple(token, Remember);
        else OnlineServicePF.LoginWithFacebook(token, Remember);

        void Remember()
        {
            LinkDevice(Registry.Save);
            RememberLink(kind);
            loggedIn();
        }
    }

    public static void FindOwner(LoginType kind, Action<string> found)
    {
        var user = SignInOf(kind).UserId;
        if (kind == LoginType.Apple) OnlineServicePF.GetPlayFabIdFromApple(user, found);
        else OnlineServicePF.GetPlayFabIdFromFacebook(user, found);
    }

    private static void RememberLink(LoginType kind)
    {
        var signIn = SignInOf(kind);
        Registry.LoginType = kind;
        if (kind == LoginType.Apple)
            (Registry.AppleLinked, Registry.AppleUserId, Registry.AppleIdentityToken) = (true, signIn.UserId, signIn.IdentityToken);
        else (Registry.FacebookLinked, Registry.FacebookAccessToken) = (true, signIn.IdentityToken);
        Registry.Save();
    }

    /// <summary>Links the device's own key to the present account, and to no other.</summary>
    private static void LinkDevice(Action linked)
    {
        if (Registry.CustomAuthId.Length == 0) Registry.CustomAuthId = Guid.NewGuid().ToString();
        OnlineServicePF.LinkCustomID(Registry.CustomAuthId, forceLink: true, linked);
    }
}
