using Duneshift.Game.Garage;

namespace Duneshift.Game.Social;

/// <summary>The player's sign-in with one provider, kept until the program ends.</summary>
public abstract class ProviderSignIn
{
    public string UserId { get; private set; } = "";

    /// <summary>The proof of the sign-in. Must never be shown or logged.</summary>
    public string IdentityToken { get; private set; } = "";

    public abstract LoginType Kind { get; }

    /// <summary>Asks the player to sign in. The callback isn't called if they cancel.</summary>
    public void Login(Action? successCallback) => IngarageUI.Instance?.PracticeSignIn.Ask(Kind, identity => Take(identity, successCallback));

    /// <summary>Signs out, so that the next sign-in may be with another identity.</summary>
    public void Forget() => (UserId, IdentityToken) = ("", "");

    private protected void Take(ProviderIdentity identity, Action? successCallback)
    {
        (UserId, IdentityToken) = (identity.UserId, identity.Token);
        successCallback?.Invoke();
    }
}
