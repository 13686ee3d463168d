using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Lets an outer identity open the player's account from any device.</summary>
internal sealed class LinkIdentity : UntypedFunction
{
    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        Logins.Link(call, wish.Kind, Identities.Of(call.Data, wish.Kind, wish.Token), wish.ForceLink);
        return new { Linked = true };
    }

    private sealed record Values(LoginKind Kind, string Token, bool ForceLink);
}
