using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Identity;

/// <summary>Answers whose account an outer identity opens; nothing when it opens none.</summary>
internal sealed class FindPlayerByIdentity : ServiceFunction<FindPlayerByIdentityRequest, FindPlayerByIdentityReply>
{
    public override FindPlayerByIdentityReply Answer(Call call, FindPlayerByIdentityRequest wish) =>
        new(wish.UserId, Logins.Find(call.Data, wish.Kind, wish.UserId));
}
