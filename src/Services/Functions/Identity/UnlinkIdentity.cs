using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Stops an outer identity from opening the player's account. Something else must still open it.</summary>
internal sealed class UnlinkIdentity : ServiceFunction<UnlinkIdentityRequest, UnlinkIdentityReply>
{
    public override UnlinkIdentityReply Answer(Call call, UnlinkIdentityRequest wish)
    {
        if (wish.Kind == LoginKind.Custom) throw Refusal.BadRequest(RefusalReason.InvalidArguments, "A device is no outer identity");
        Logins.Unlink(call, wish.Kind);
        return new UnlinkIdentityReply(Unlinked: true);
    }
}
