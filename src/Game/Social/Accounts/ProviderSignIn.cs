using Duneshift.Game.Garage;

namespace Duneshift.Game.Social;

/// <summary>Who is signed in with one provider of identities, until the program ends.</summary>
public abstract class ProviderSignIn
{
    public string UserId { get; private set; } = "";

    /// <summary>Proves the sign-in: never shown or logged.</summary>
    public string IdentityToken { get; private set; } = "";

    public abstract LoginType Kind { get; }

    /// <summary>Asks the player to sign in. The callback stays out when they don't.</summary>
    public void Login(Action? successCallback) => IngarageUI.Instance?.PracticeSignIn.Ask(Kind, identity => Take(identity, successCallback));

    /// <summary>The next one to sign in may be somebody else.</summary>
    public void Forget() => (UserId, IdentityToken) = ("", "");

    private protected void Take(ProviderIdentity identity, Action? successCallback)
    {
        (UserId, IdentityToken) = (identity.UserId, identity.Token);
        successCallback?.Invoke();
    }
}
