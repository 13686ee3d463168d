using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Login;

/// <summary>Opens the account that belongs to somebody of the social network.</summary>
internal sealed class LoginWithFacebook : LoginFunction
{
    public override object Answer(Call call) => OpenBy(call, LoginKind.Facebook, call.Arguments<Values>().AccessToken);

    private sealed record Values(string AccessToken);
}
