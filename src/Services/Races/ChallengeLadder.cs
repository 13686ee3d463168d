using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>How far a player has come on the challenge ladder.</summary>
/// <param name="Level">The index of the level to win next.</param>
internal sealed record ChallengeLadder(int Level)
{
    private const string Document = "ChallengeMode";

    public static ChallengeLadder Of(Player player) => player.Documents.Read<ChallengeLadder>(Document) ?? new ChallengeLadder(0);

    public static void Climb(Call call)
    {
        var level = Of(call.Player).Level;
        if (level >= call.Tables.ChallengeRewards.Length) return;
        Rewards.Grant(call.Player, call.Tables.ChallengeRewards[level], "Challenge " + (level + 1));
        call.Player.Documents.Write(Document, new ChallengeLadder(level + 1));
    }
}
