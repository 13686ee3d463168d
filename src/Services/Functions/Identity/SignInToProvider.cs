using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Signs in with an outer provider, and creates the identity if it is new.</summary>
internal sealed class SignInToProvider : ServiceFunction<SignInToProviderRequest, ProviderIdentity>
{
    public override bool NeedsSession => false;

    public override ProviderIdentity Answer(Call call, SignInToProviderRequest wish)
    {
        // Guessing a password costs nothing, checking one costs a lot.
        if (call.SlowResult == null && call.AllowsAccount?.Invoke() == false)
            throw new Refusal(429, RefusalReason.TooManySignIns, "Too many sign-ins come from this address; try again later");
        var (id, token) = Identities.SignIn(call, wish.Kind, wish.Name, wish.Password);
        return new ProviderIdentity(id, token);
    }
}
