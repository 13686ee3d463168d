using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Takes a device its way into the player's account, unless it is the last one.</summary>
internal sealed class UnlinkCustomId : ServiceFunction<UnlinkCustomIdRequest, UnlinkIdentityReply>
{
    public override UnlinkIdentityReply Answer(Call call, UnlinkCustomIdRequest wish) =>
        new(Logins.Remove(call, LoginKind.Custom, DeviceSecret.Check(wish.CustomId)));
}
