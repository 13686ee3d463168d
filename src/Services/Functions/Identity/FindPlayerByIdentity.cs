using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Returns the player whose account an outer identity opens, if any.</summary>
internal sealed class FindPlayerByIdentity : ServiceFunction<FindPlayerByIdentityRequest, FindPlayerByIdentityReply>
{
    public override FindPlayerByIdentityReply Answer(Call call, FindPlayerByIdentityRequest wish) =>
        new(wish.UserId, Logins.Find(call.Data, wish.Kind, wish.UserId));
}
