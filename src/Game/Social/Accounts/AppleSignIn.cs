namespace Duneshift.Game.Social;

/// <summary>The sign-in of the second provider.</summary>
public sealed class AppleSignIn : ProviderSignIn
{
    private static readonly OnePerRun<AppleSignIn> m_Instance = new(() => new AppleSignIn());

    private AppleSignIn() { }

    public static AppleSignIn Instance => m_Instance.Value;

    public override LoginType Kind => LoginType.Apple;
}
