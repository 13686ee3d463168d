using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Gifts;

/// <summary>What the levels bring that a player has reached since the last claim.</summary>
/// <param name="From">The last level that was claimed.</param>
/// <param name="To">The player's own.</param>
internal sealed record LevelRewards(int From, int To, int Coins, int Diamonds)
{
    /// <summary>The statistics with the last level claimed, and with the experience at that moment.</summary>
    private const string ClaimedLevel = "ClaimedLevel";

    private const string ClaimedXp = "ClaimedLevelXp";

    public static int ClaimedBy(Player player) => (int)Math.Max(1, player.Statistics[ClaimedLevel]);

    /// <summary>
    /// The experience from which the next levels are celebrated. The player may have had more at the last claim, from a race of which
    /// the game didn't know yet: its levels are still to come.
    /// </summary>
    public static int XpClaimedBy(Player player) => Levels.Within(ClaimedBy(player), player.Statistics[ClaimedXp]);

    public void Claim(Player player) =>
        (player.Statistics[ClaimedLevel], player.Statistics[ClaimedXp]) = (To, player.Statistics[PublicStatistic.Xp]);

    /// <param name="level">Up to this one only.</param>
    public static LevelRewards Of(Call call, int? level)
    {
        var from = ClaimedBy(call.Player);
        var to = Math.Max(from, Math.Min(call.Player.Level, level ?? int.MaxValue));
        // Players can pass the table's last level: each further one brings the same again.
        var table = call.Tables.Economy.LevelRewards;
        var rewards = Enumerable.Range(from + 1, to - from).Select(next => table.Last(reward => reward.Level <= next)).ToArray();
        return new LevelRewards(from, to, rewards.Sum(reward => reward.CO), rewards.Sum(reward => reward.DI));
    }
}
