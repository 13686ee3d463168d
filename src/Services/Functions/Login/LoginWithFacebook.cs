namespace Duneshift.Services.Functions.Login;

/// <summary>Opens the account linked to an identity of the social network.</summary>
internal sealed class LoginWithFacebook : LoginFunction<LoginWithFacebookRequest>
{
    public override LoginReply Answer(Call call, LoginWithFacebookRequest wish) => OpenBy(call, LoginKind.Facebook, wish.AccessToken);
}
