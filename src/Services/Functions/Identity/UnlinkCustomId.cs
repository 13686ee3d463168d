using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Stops a device from opening the player's account, unless nothing else could open it any more.</summary>
internal sealed class UnlinkCustomId : ServiceFunction<UnlinkCustomIdRequest, UnlinkIdentityReply>
{
    public override UnlinkIdentityReply Answer(Call call, UnlinkCustomIdRequest wish) =>
        new(Logins.Remove(call, LoginKind.Custom, DeviceSecret.Check(wish.CustomId)));
}
