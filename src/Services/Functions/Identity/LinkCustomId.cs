using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Lets a device open the player's account.</summary>
internal sealed class LinkCustomId : ServiceFunction<LinkCustomIdRequest, LinkReply>
{
    public override LinkReply Answer(Call call, LinkCustomIdRequest wish)
    {
        Logins.Link(call, LoginKind.Custom, DeviceSecret.Check(wish.CustomId), wish.ForceLink);
        return new LinkReply(Linked: true);
    }
}
