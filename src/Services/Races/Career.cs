using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>What a player did in all races together.</summary>
internal static class Career
{
    /// <summary>Online races whose outcome is known one by one.</summary>
    public const int RememberedMatches = 31;

    /// <summary>Of the online races, the newest in the lowest bit.</summary>
    public const string LastWins = "LastMatches";

    private const string LastFriendly = "LastFriendlyMatches";

    public static CareerStats Of(Player player)
    {
        var statistics = player.Statistics;
        return new CareerStats
        {
            CrashCount = statistics.Count("CrashCount"),
            OpposingLaneSeconds = statistics.Count("OpposingLaneSeconds"),
            WinWithoutCrash = statistics.Count("WinWithoutCrash"),
            MaxSpeedKmh = statistics.Count("MaxSpeedKmh"),
            EndlessModeTotalScore = statistics.Count("EndlessModeTotalScore"),
            LastMatches = statistics.Count(LastWins),
            FriendMatchCount = statistics.Count("FriendMatchCount"),
            TestDriveCount = statistics.Count("TestDriveCount"),
            WinWithMGearCount = statistics.Count("WinWithMGearCount"),
            OvertakeCount = statistics.Count("OvertakeCount"),
            RewardedAdCount = statistics.Count("RewardedAdCount"),
            MultiplayerRaceCount = statistics.Count("multiplayerRaceCount"),
            MultiplayerWinCount = statistics.Count("multiplayerWinCount"),
        };
    }

    /// <param name="ranked">The points with which an endless race stands on the board.</param>
    /// <param name="isForStake">Only such wins count in a week: one without a stake is to be had in no time.</param>
    public static void Count(Player player, UpdateScoreParams race, int ranked, bool isForStake)
    {
        var statistics = player.Statistics;
        statistics.Add("raceCount", 1);
        statistics.Add(race.Kind.IsDuel() ? "OnlineRaces" : race.Kind + "Races", 1);
        statistics.Add("Points", race.score);
        statistics.Add("Metres", race.distance);
        statistics.Add("CrashCount", race.crashCount);
        statistics.Add("OpposingLaneSeconds", race.opposingLaneSeconds);
        statistics.Add("OvertakeCount", race.overtakes);
        statistics.Raise("MaxSpeedKmh", race.maxSpeedKmh);
        // The dealer's car is nobody's own.
        if (race.Kind != RaceKind.TestDrive) statistics["vehicleIndex"] = race.vehicleIndex;
        switch (race.Kind)
        {
            case RaceKind.Tutorial:
                statistics.Add("TutorialCount", 1);
                break;
            case RaceKind.TestDrive:
                statistics.Add("TestDriveCount", 1);
                break;
            case RaceKind.Endless:
                statistics.Add("EndlessModeTotalScore", race.score);
                statistics.Raise("score", ranked);
                break;
            case RaceKind.Challenge when race.win > 0:
                statistics.Add("ChallengeWins", 1);
                break;
            case var kind when kind.IsDuel():
                CountMatch(statistics, race.win > 0, kind.IsAmongFriends(), isForStake);
                break;
        }

        if (race.win <= 0 || !(race.Kind.IsDuel() || race.Kind == RaceKind.Challenge)) return;
        if (race.crashCount == 0) statistics.Add("WinWithoutCrash", 1);
        if (race.mg == 1) statistics.Add("WinWithMGearCount", 1);
    }

    /// <summary>The most duels won in a row among the last ones. Friends may let each other win: their races leave a streak alone.</summary>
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

    private static void CountMatch(Statistics statistics, bool won, bool isAmongFriends, bool isForStake)
    {
        statistics.Add("multiplayerRaceCount", 1);
        if (!isAmongFriends) statistics["winStreak"] = won ? statistics["winStreak"] + 1 : 0;
        Remember(LastWins, won);
        Remember(LastFriendly, isAmongFriends);
        if (!won) return;
        statistics.Add("multiplayerWinCount", 1);
        if (isForStake) statistics.Add("multiWinCountWeekly", 1);

        // The newest match is the lowest bit.
        void Remember(string name, bool isSo) =>
            statistics[name] = ((statistics[name] << 1) | (isSo ? 1L : 0)) & ((1L << RememberedMatches) - 1);
    }
}
