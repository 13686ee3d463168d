using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>What a player did in all races together.</summary>
internal static class Career
{
    /// <summary>Online races whose outcome is known one by one.</summary>
    public const int RememberedMatches = 31;

    private static readonly string[] m_Told =
    [
        "CrashCount", "OpposingLaneSeconds", "WinWithoutCrash", "MaxSpeedKmh", "EndlessModeTotalScore", "LastMatches",
        "FriendMatchCount", "TestDriveCount", "WinWithMGearCount", "OvertakeCount", "RewardedAdCount", "multiplayerRaceCount", "multiplayerWinCount",
    ];

    public static Dictionary<string, long> Of(Player player) => m_Told.ToDictionary(name => name, name => player.Statistics[name]);

    /// <param name="ranked">The points with which an endless race stands on the board.</param>
    /// <param name="isForStake">Only such wins count in a week: one without a stake is to be had in no time.</param>
    public static void Count(Player player, RaceReport race, int ranked, bool isForStake)
    {
        var statistics = player.Statistics;
        statistics.Add("raceCount", 1);
        statistics.Add(race.Kind.IsDuel() ? "OnlineRaces" : race.Kind + "Races", 1);
        statistics.Add("Points", race.Score);
        statistics.Add("Metres", race.Distance);
        statistics.Add("CrashCount", race.CrashCount);
        statistics.Add("OpposingLaneSeconds", race.OpposingLaneSeconds);
        statistics.Add("OvertakeCount", race.Overtakes);
        statistics.Raise("MaxSpeedKmh", race.MaxSpeedKmh);
        statistics["vehicleIndex"] = race.VehicleIndex;
        switch (race.Kind)
        {
            case RaceKind.Tutorial:
                statistics.Add("TutorialCount", 1);
                break;
            case RaceKind.TestDrive:
                statistics.Add("TestDriveCount", 1);
                break;
            case RaceKind.Endless:
                statistics.Add("EndlessModeTotalScore", race.Score);
                statistics.Raise("score", ranked);
                break;
            case RaceKind.Challenge when race.Win > 0:
                statistics.Add("ChallengeWins", 1);
                break;
            case var kind when kind.IsDuel():
                CountMatch(statistics, race.Win > 0, isForStake);
                break;
        }

        if (race.Win <= 0 || !(race.Kind.IsDuel() || race.Kind == RaceKind.Challenge)) return;
        if (race.CrashCount == 0) statistics.Add("WinWithoutCrash", 1);
        if (race.Mg == 1) statistics.Add("WinWithMGearCount", 1);
    }

    private static void CountMatch(Statistics statistics, bool won, bool isForStake)
    {
        statistics.Add("multiplayerRaceCount", 1);
        statistics["winStreak"] = won ? statistics["winStreak"] + 1 : 0;
        // The newest match is the lowest bit.
        statistics["LastMatches"] = ((statistics["LastMatches"] << 1) | (won ? 1L : 0)) & ((1L << RememberedMatches) - 1);
        if (!won) return;
        statistics.Add("multiplayerWinCount", 1);
        if (isForStake) statistics.Add("multiWinCountWeekly", 1);
    }
}
