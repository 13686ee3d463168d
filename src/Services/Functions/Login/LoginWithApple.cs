namespace Duneshift.Services.Functions.Login;

/// <summary>Opens the account linked to an identity of the second provider.</summary>
internal sealed class LoginWithApple : LoginFunction<LoginWithAppleRequest>
{
    public override LoginReply Answer(Call call, LoginWithAppleRequest wish) => OpenBy(call, LoginKind.Apple, wish.IdentityToken);
}
