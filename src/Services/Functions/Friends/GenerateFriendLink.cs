/*
 * Stores an invitation under a random id, which AddFriendFromLink deletes when another player
 * takes it.
 */
using System.Security.Cryptography;

namespace Duneshift.Services.Functions.Friends;

/// <summary>Makes an invitation that one other player can take, within a week.</summary>
internal sealed class GenerateFriendLink : ServiceFunction<GenerateFriendLinkRequest, GenerateFriendLinkReply>
{
    /// <summary>
    /// 7 times 86,400 is 604,800 seconds. AddFriendFromLink subtracts this from the present time
    /// and takes no invitation created before that.
    /// </summary>
    public const long LifeSeconds = 7 * TimeSpan.SecondsPerDay;

    private const int MostOpen = 50;

    public override GenerateFriendLinkReply Answer(Call call, GenerateFriendLinkRequest wish)
    {
        call.Data.MakeRoom("invites", "account", call.Player.Id, MostOpen);
        // 24 hex digits are 96 random bits, so two invitations practically never get the same id.
        var id = RandomNumberGenerator.GetHexString(24, lowercase: true);
        call.Data.Run("INSERT INTO invites (id, account, created) VALUES ($1, $2, $3)", id, call.Player.Id, call.Now);
        return new GenerateFriendLinkReply(id);
    }
}
