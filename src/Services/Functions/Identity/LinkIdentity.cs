using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Lets an outer identity open the player's account from any device.</summary>
internal sealed class LinkIdentity : ServiceFunction<LinkIdentityRequest, LinkReply>
{
    public override LinkReply Answer(Call call, LinkIdentityRequest wish)
    {
        Logins.Link(call, wish.Kind, Identities.Of(call.Data, wish.Kind, wish.Token), wish.ForceLink);
        return new LinkReply(Linked: true);
    }
}
