using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Signs somebody in with a provider of identities, and creates them there the first time.</summary>
internal sealed class SignInToProvider : UntypedFunction
{
    public override bool NeedsSession => false;

    public override object Answer(Call call)
    {
        // Passwords are cheap to guess and dear to check.
        if (call.AllowsAccount?.Invoke() == false) throw new Refusal(429, "TooManySignIns", "Too many sign-ins come from this address; try again later");
        var wish = call.Arguments<Values>();
        var (id, token) = Identities.SignIn(call, wish.Kind, wish.Name, wish.Password);
        return new { UserId = id, Token = token };
    }

    private sealed record Values(LoginKind Kind, string Name, string Password);
}
