using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>How far a player has come on the challenge ladder.</summary>
/// <param name="Level">The index of the level to win next.</param>
internal sealed record ChallengeLadder(int Level)
{
    private const string Document = "ChallengeMode";

    public static ChallengeLadder Of(Player player) => player.Documents.Read<ChallengeLadder>(Document) ?? new ChallengeLadder(0);

    /// <summary>A challenge that is said to be won, but missed its level's goal, was lost.</summary>
    public static RaceReport Judge(Call call, RaceReport race)
    {
        if (race.Kind != RaceKind.Challenge || race.Win <= 0) return race;
        var levels = call.Tables.ChallengeLevels;
        // Whoever has won them all runs the last one again.
        var level = levels[Math.Min(Of(call.Player).Level, levels.Length - 1)];
        return level.IsReached(race.Distance, race.Overtakes) ? race : race with { Win = 0 };
    }

    public static void Climb(Call call, PaidTime time)
    {
        var (player, level) = (call.Player, Of(call.Player).Level);
        if (level >= call.Tables.ChallengeRewards.Length) return;
        var coins = player.Wallet.Coins;
        Rewards.Grant(player, call.Tables.ChallengeRewards[level], "Challenge " + (level + 1));
        time.TakeWhole(player.Wallet.Coins - coins);
        player.Documents.Write(Document, new ChallengeLadder(level + 1));
    }
}
