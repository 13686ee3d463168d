using Duneshift.Engine;

namespace Duneshift.Game.Social;

/// <summary>The sign-in of the second provider.</summary>
public sealed class AppleSignIn : ProviderSignIn
{
    private static readonly OnePerRun<AppleSignIn> m_Instance = new(() => new AppleSignIn());

    private AppleSignIn() { }

    public static AppleSignIn Instance => m_Instance.Value;

    public override LoginType Kind => LoginType.Apple;

    /// <summary>What a server could exchange for the identity. The practice provider issues one proof for both uses.</summary>
    public string AuthorizationCode => IdentityToken;

    /// <summary>Signs in again without asking, with the identity stored on the device.</summary>
    public void QuickLogin(Action? successCallback)
    {
        if (Registry.AppleIdentityToken.Length == 0) Log.Error("Nobody has signed in on this device.");
        else Take(new ProviderIdentity(Registry.AppleUserId, Registry.AppleIdentityToken), successCallback);
    }
}
