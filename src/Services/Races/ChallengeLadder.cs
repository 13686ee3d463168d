using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>The challenges of a player, which are won one after the other.</summary>
internal static class ChallengeLadder
{
    private const string Document = "ChallengeMode";

    public static ChallengeMode Of(Player player) => player.Documents.Read<ChallengeMode>(Document) ?? new ChallengeMode(0);

    /// <summary>Turns a reported win into a defeat if the level's goal wasn't reached.</summary>
    public static UpdateScoreParams Judge(Call call, UpdateScoreParams race)
    {
        if (race.Kind != RaceKind.Challenge || race.win <= 0) return race;
        var (levels, next) = (call.Tables.ChallengeLevels, Of(call.Player).Level);
        var raced = race.challengeLevel ?? next;
        // A player who has won them all repeats the last one.
        var level = levels[Math.Min(raced, levels.Length - 1)];
        return raced <= next && level.IsReached(race.distance, race.overtakes) ? race : race with { win = 0 };
    }

    /// <summary>Gives the reward of the level that was won; nothing if it was won before, perhaps on another device.</summary>
    public static ProcessedTitleDailyReward? Climb(Call call, UpdateScoreParams race, PaidTime time)
    {
        var (player, level) = (call.Player, Of(call.Player).Level);
        if (level >= call.Tables.ChallengeRewards.Length || race.challengeLevel < level) return null;
        var coins = player.Wallet.Coins;
        var reward = Rewards.Grant(player, call.Tables.ChallengeRewards[level], "Challenge " + (level + 1));
        time.Owe(player.Wallet.Coins - coins);
        player.Documents.Write(Document, new ChallengeMode(level + 1));
        return reward;
    }
}
