using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Boards;

/// <summary>Where a player's picture is found.</summary>
internal sealed class GetPlayerAvatar : ServiceFunction<GetPlayerAvatarRequest, GetPlayerAvatarReply>
{
    public override GetPlayerAvatarReply Answer(Call call, GetPlayerAvatarRequest wish) =>
        new(Accounts.Find(call, wish.PlayerId).Profile().AvatarUrl);
}
