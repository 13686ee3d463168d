namespace Duneshift.Services.Functions.Login;

/// <summary>Opens the account that belongs to an identity of the other kind.</summary>
internal sealed class LoginWithApple : LoginFunction<LoginWithAppleRequest>
{
    public override LoginReply Answer(Call call, LoginWithAppleRequest wish) => OpenBy(call, LoginKind.Apple, wish.IdentityToken);
}
