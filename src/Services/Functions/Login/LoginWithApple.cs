using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Login;

/// <summary>Opens the account that belongs to an identity of the other kind.</summary>
internal sealed class LoginWithApple : LoginFunction
{
    public override object Answer(Call call) => OpenBy(call, LoginKind.Apple, call.Arguments<Values>().IdentityToken);

    private sealed record Values(string IdentityToken);
}
