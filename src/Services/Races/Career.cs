/*
 * Keeps a player's running totals over races and reads them back as one CareerStats. Count books a
 * finished race into the player's statistics, and Of later reads from the same store, so both must
 * use the same names. The results of duels, such as the streak and the multiplayer counts, are
 * written by MatchRecord and only read here.
 */
using Duneshift.Services.Players;
using static Duneshift.Contract.PublicStatistic;
using static Duneshift.Services.Players.Statistics;

namespace Duneshift.Services.Races;

/// <summary>What a player did in all races together.</summary>
internal static class Career
{
    /// <summary>
    /// WinStreak is worked out from MatchRecord's bits, which skip friendly races, and not read
    /// from the statistic of that name. LastMatches is itself such a row of bits, not a number of
    /// matches.
    /// </summary>
    public static CareerStats Of(Player player)
    {
        var statistics = player.Statistics;
        return new CareerStats
        {
            CrashCount = statistics.Count(CrashCount),
            OpposingLaneSeconds = statistics.Count(OpposingLaneSeconds),
            WinWithoutCrash = statistics.Count(WinWithoutCrash),
            MaxSpeedKmh = statistics.Count(MaxSpeedKmh),
            EndlessModeTotalScore = statistics.Count(EndlessModeTotalScore),
            LastMatches = statistics.Count(MatchRecord.LastWins),
            FriendMatchCount = statistics.Count(FriendMatchCount),
            TestDriveCount = statistics.Count(TestDriveCount),
            WinWithMGearCount = statistics.Count(WinWithMGearCount),
            OvertakeCount = statistics.Count(OvertakeCount),
            RewardedAdCount = statistics.Count(RewardedAdCount),
            MultiplayerRaceCount = statistics.Count(MultiplayerRaceCount),
            MultiplayerWinCount = statistics.Count(MultiplayerWinCount),
            WinStreak = MatchRecord.StreakAmongStrangers(player),
        };
    }

    /// <param name="ranked">The points of an endless race that count on the board.</param>
    public static void Count(Player player, UpdateScoreParams race, int ranked)
    {
        // The win and kind are taken as they stand, so the race must have been through the Judge
        // methods, which return corrected copies.
        var statistics = player.Statistics;
        if (race.Kind == RaceKind.TestDrive)
        {
            // Test drives don't count for the career, since the car isn't the player's.
            statistics.Add(TestDriveCount, 1);
            return;
        }

        statistics.Add(RaceCount, 1);
        statistics.Add(RacesOf(race.Kind), 1);
        if (race.Kind.IsAmongFriends()) statistics.Add(FriendlyRaces, 1);
        statistics.Add(Points, race.score);
        statistics.Add(Metres, race.distance);
        statistics.Add(CrashCount, race.crashCount);
        statistics.Add(OpposingLaneSeconds, race.opposingLaneSeconds);
        statistics.Add(OvertakeCount, race.overtakes);
        statistics.Raise(MaxSpeedKmh, race.maxSpeedKmh);
        // Set, not added: it holds the car of the latest race that wasn't a test drive.
        statistics[VehicleIndex] = race.vehicleIndex;
        switch (race.Kind)
        {
            case RaceKind.Tutorial:
                statistics.Add(TutorialCount, 1);
                break;
            case RaceKind.Endless:
                // The total grows by the full score, while the board's number only sees the ranked
                // points.
                statistics.Add(EndlessModeTotalScore, race.score);
                statistics.Raise(Score, ranked);
                break;
            // A lost challenge matches no case and leaves just the general numbers above.
            case RaceKind.Challenge when race.win > 0:
                statistics.Add(ChallengeWins, 1);
                break;
        }

        // Draws (0) and defeats (-1) end here. MultiplayerWinCount is left out below because
        // MatchRecord adds it, and a second time would double it.
        if (race.win <= 0 || !race.Kind.IsDuel()) return;
        if (race.crashCount == 0) statistics.Add(WinWithoutCrash, 1);
        if (race.mg == 1) statistics.Add(WinWithMGearCount, 1);
    }
}
