namespace Duneshift.Game.Social;

/// <summary>The sign-in of the social network.</summary>
public sealed class FacebookSignIn : ProviderSignIn
{
    private static readonly OnePerRun<FacebookSignIn> m_Instance = new(() => new FacebookSignIn());

    private FacebookSignIn() { }

    public static FacebookSignIn Instance => m_Instance.Value;

    public override LoginType Kind => LoginType.Facebook;
}
