using Duneshift.Services.Friends;
using Duneshift.Services.Functions;
using Duneshift.Services.Players;
using static Duneshift.Contract.PublicStatistic;

namespace Duneshift.Services.Races;

/// <summary>What a player's duels have changed: the streak, the last results and the rating.</summary>
internal static class MatchRecord
{
    /// <summary>For so many duels each single outcome is stored.</summary>
    public const int RememberedMatches = 31;

    /// <summary>The statistic that keeps them, the newest in the lowest bit.</summary>
    public const string LastWins = "LastMatches";

    private const string LastFriendly = "LastFriendlyMatches";

    /// <summary>
    /// Duels won in a row until now, as missions count them. Friends may let each other win: their races leave such a streak alone.
    /// </summary>
    public static int StreakAmongStrangers(Player player)
    {
        var (wins, friendly) = (player.Statistics[LastWins], player.Statistics[LastFriendly]);
        var (defeats, streak) = (~(wins | friendly), 0);
        for (var match = 0; match < RememberedMatches && ((defeats >> match) & 1) == 0; match++)
            if (((friendly >> match) & 1) == 0) streak++;
        return streak;
    }

    /// <summary>The most duels won in a row among the last ones, also without those against friends.</summary>
    public static int LongestStreak(Player player, int matches)
    {
        var (wins, friendly) = (player.Statistics[LastWins], player.Statistics[LastFriendly]);
        var (longest, streak) = (0, 0);
        for (var match = 0; match < matches; match++)
        {
            if (((friendly >> match) & 1) != 0) continue;
            streak = ((wins >> match) & 1) != 0 ? streak + 1 : 0;
            longest = Math.Max(longest, streak);
        }

        return longest;
    }

    /// <summary>Counts a race with a result.</summary>
    /// <param name="isForStake">Only such wins count on the weekly board, since others could be had in no time.</param>
    public static void Count(Call call, UpdateScoreParams race, bool isForStake)
    {
        var won = race.win > 0;
        Count(call, race.opponentId, race.win, race.Kind.IsAmongFriends());
        if (won) call.Player.Statistics.Add(MultiplayerWinCount, 1);
        if (won && isForStake) call.Player.Statistics.Add(MultiWinCountWeekly, 1);
    }

    /// <summary>Counts a race that the player has left as a defeat.</summary>
    public static void CountDesertion(Call call, string? opponent) =>
        Count(call, opponent, win: -1, isAmongFriends: opponent != null && FriendList.Has(call, opponent));

    private static void Count(Call call, string? opponent, int win, bool isAmongFriends)
    {
        CountOwn(call, opponent, win, isAmongFriends);
        // A simulated driver has no game that would report the race.
        if (!Accounts.IsRival(call.Data, opponent)) return;
        var theirs = call.As(opponent!);
        CountOwn(theirs, call.Player.Id, -win, isAmongFriends);
        if (win < 0) theirs.Player.Statistics.Add(MultiplayerWinCount, 1);
    }

    private static void CountOwn(Call call, string? opponent, int win, bool isAmongFriends)
    {
        var statistics = call.Player.Statistics;
        statistics.Add(MultiplayerRaceCount, 1);
        statistics[WinStreak] = win > 0 ? statistics[WinStreak] + 1 : 0;
        Remember(LastWins, win > 0);
        Remember(LastFriendly, isAmongFriends);
        // Without a known opponent there is nothing to list or to learn from.
        if (opponent == null) return;
        MatchHistory.Add(call.Player, opponent, win);
        Skill.Learn(call, opponent, win);

        void Remember(string name, bool isSo) =>
            statistics[name] = ((statistics[name] << 1) | (isSo ? 1L : 0)) & ((1L << RememberedMatches) - 1);
    }
}
