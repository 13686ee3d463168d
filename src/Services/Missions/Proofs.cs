/*
 * Turns each level of a mission into the counts that must be reached before it is paid. The table
 * m_Kinds maps a mission's kind to a function that reads the level's fields through Level and
 * builds its Proof records; Of looks the function up and runs it each time proofs are asked for.
 * Same, OfRaces and Career are shorthands for the usual combinations of flags. Check runs all of
 * it over the mission tables, so that a missing kind or field shows up there and not when a player
 * claims.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Duneshift.Services.Friends;
using Duneshift.Services.Players;
using Duneshift.Services.Tables;
using static Duneshift.Contract.PublicStatistic;
using static Duneshift.Services.Players.Statistics;

namespace Duneshift.Services.Missions;

/// <summary>
/// For each kind of mission, what the services' own records must show before a level is paid. A client's own count proves nothing.
/// </summary>
internal static class Proofs
{
    /// <summary>Nitro, and any speed at which it is of use, takes a car at least so many metres a second.</summary>
    private const int SlowestNitro = 10;

    /// <summary>
    /// Turns km/h into metres a second, the unit of the distance counter. A minute at 180 km/h is
    /// 180 / 3.6 = 50 m/s, or 3000 m, of which Tolerance leaves 2850 m to be shown.
    /// </summary>
    private const double MetresPerKmh = 1 / 3.6;

    /// <summary>The way is summed up in small steps, and speeds are read between them.</summary>
    private const double Tolerance = 0.95;

    /// <summary>
    /// Keyed by the mission's type as the tables spell it. An empty array means that the records
    /// have nothing to show for that kind, while a kind that is absent makes Of throw. The
    /// functions run only when called, so a wrong field name in one of them stays hidden until a
    /// level of that kind is read.
    /// </summary>
    private static readonly Dictionary<string, Func<Level, Proof[]>> m_Kinds = new()
    {
        ["AddFriendMission"] = _ => [new(FriendList.Count, 1, IsCareer: true)],
        // Only the player's own device knows its settings; the first drive is done with once the garage opens.
        ["ChangeSteeringModeMission"] = _ => [],
        ["CompleteFirstDriveMission"] = _ => [],
        ["CompleteAllDailyMissionsMission"] = level => [Same(DaysFinished, level["NeededCount", otherwise: 1])],
        ["CompleteChallengeMission"] = level => [Same(ChallengeWins, level["NeededCount"])],
        ["DriveInOpposingLaneDurationMission"] = level => [new(Counters.OpposingLane, level["NeededMinutes"] * 60, PerSecond: 1)],
        ["MaintainSpeedForDurationMission"] = level =>
        [
            new(Metres, Tolerance * level["DurationNeeded"] * level["MinimumSpeedKmh"] * MetresPerKmh,
                PerSecond: level["MinimumSpeedKmh"] * MetresPerKmh),
        ],
        ["MaximumSpeedMission"] = level => [new(Counters.Speed, level["NeededMaximumSpeed"] + 1, IsCareer: true)],
        ["OwnCarMission"] = level => [new(Counters.Cars, level["NeededCarsOwned"], IsCareer: true)],
        ["PaintVehicleMission"] = level => [Same(PaintCount, level["NeededCount"])],
        ["PlayRaceMission"] = level =>
        [
            // Nobody counts the races on each map.
            OfRaces(RacesIn(level.Text("RequiredGameMode")), level["RequiredRaceCount"]) with { IsExact = level.Text("RequiredMap") == null },
        ],
        ["RaceWithFriendMission"] = _ => [Same(FriendMatchCount, 1)],
        ["ReachChallengeLevelMission"] = level => [new(Counters.ChallengeLevel, level["NeededChallengeLevel"], IsCareer: true)],
        ["ReachLevelMission"] = level => [new(Counters.PlayerLevel, level["RequiredLevel"], IsCareer: true)],
        ["ReachScoreMission"] = level =>
        [
            OfRaces(Points, level["ScoreToReach"], level.Limits.PointsPerSecond) with { IsExact = level.Text("RequiredGameMode") == null },
        ],
        ["ReachTotalScoreEndlessMission"] = level =>
            [new(EndlessModeTotalScore, level["ScoreToReach"], level.Limits.PointsPerSecond, IsCareer: true)],
        ["RewardedAdWatchMission"] = level => [Same(RewardedAdCount, level["NeededAmount"])],
        ["SkinVehicleMission"] = level => [Same(SkinCount, level["NeededCount"])],
        ["SpendAllFuelMission"] = _ => [new(EmptyTanks, 1, IsCareer: true)],
        ["SpendCurrencyMission"] = level => [Same(Wallet.SpentStatistic(level.Text("CurrencyCode")!), level["NeededAmount"])],
        ["TakeoverComboMission"] = level => [new(OvertakeCount, level["ComboNeeded"], level.Limits.OvertakesPerSecond)],
        ["TakeoverMission"] = level => [OfRaces(OvertakeCount, level["NeededTakeover"], level.Limits.OvertakesPerSecond)],
        ["TestDriveMission"] = _ => [Same(TestDriveCount, 1)],
        ["TotalCurrencySpentMission"] = level => [new(Wallet.SpentStatistic(level.Text("CurrencyCode")!), level["NeededAmount"], IsCareer: true)],
        ["TotalDriveInOpposingLaneDurationMission"] = level =>
            [new(OpposingLaneSeconds, level["RequiredTotalDuration"] * 60 - 1, PerSecond: 1, IsCareer: true)],
        ["TotalFriendsMission"] = level => Career(FriendList.Count, level),
        ["TotalOvertakesMission"] = level =>
            [new(OvertakeCount, level["NeededAmount"], level.Limits.OvertakesPerSecond, IsCareer: true)],
        ["TotalPaintCountMission"] = level => Career(PaintCount, level),
        ["TotalRaceWithFriendMission"] = level => Career(FriendMatchCount, level),
        ["TotalRewardedAdWatchMission"] = level => Career(RewardedAdCount, level),
        ["TotalSentGiftsMission"] = level => Career(FriendGifts.SentCount, level),
        ["TotalSkinCountMission"] = level => Career(SkinCount, level),
        ["TotalTestDrivesMission"] = level => Career(TestDriveCount, level),
        ["TotalUpgradeCountMission"] = level => Career(UpgradeCount, level),
        ["TotalWinMission"] = level => [new(MultiplayerWinCount, level["NeededWins"], IsCareer: true)],
        ["TotalWinNoCrashMission"] = level => [new(WinWithoutCrash, level["NeededWins"], IsCareer: true)],
        ["TotalWinsWithManualGearMission"] = level => Career(WinWithMGearCount, level),
        ["UpgradeVehicleMission"] = level => [Same(UpgradeCount, level["NeededCount"])],
        ["UseEmojiMission"] = _ => [new(RacesOf(RaceKind.Duel), 1, PerSecond: 1)],
        ["UseHornMission"] = _ => [new(RaceCount, 1, PerSecond: 1)],
        ["UseNitroMission"] = level => [new(Metres, level["NeededSeconds"] * SlowestNitro, PerSecond: SlowestNitro)],
        ["WinComboMission"] = level => [new(Counters.WinStreak, level["NeededWinStreak"])],
        ["WinNoCrashMission"] = level => [OfRaces(MultiplayerWinCount, level["NeededWins"]), OfRaces(WinWithoutCrash, level["NeededWins"])],
        ["WinRaceMission"] = level => [OfRaces(MultiplayerWinCount, level["NeededWins"])],
    };

    /// <summary>
    /// The level must be an index into the mission's levels. A completed mission stands one past
    /// the last, so PlayerMission checks IsCompleted before it asks for proofs.
    /// </summary>
    public static Proof[] Of(GameTables tables, MissionRow mission, int level) =>
        m_Kinds[mission.MissionType](new Level(mission.Id, mission.Levels[level], tables.Economy.RaceLimits));

    /// <summary>Refuses missions that could never be paid, because nothing proves them.</summary>
    public static void Check(GameTables tables)
    {
        // Groups hold sets and sets hold missions, hence the two steps of flattening; sets whose
        // turn has not come are checked as well.
        foreach (var mission in tables.Missions.Groups.SelectMany(group => group.Sets).SelectMany(set => set))
        {
            // Comes before the call of Of, whose lookup would fail too, but without telling which
            // mission is at fault.
            if (!m_Kinds.ContainsKey(mission.MissionType))
                throw new InvalidDataException($"Nothing proves mission {mission.Id}, of the kind {mission.MissionType}");
            // The proofs are thrown away; building them is the test. A field that is missing, a
            // number that can't be parsed or an unknown game mode throws here, for higher levels
            // too that no player has reached yet.
            for (var level = 0; level < mission.Levels.Length; level++) Of(tables, mission, level);
        }
    }

    /// <summary>
    /// Counts from the beginning of the level and shows its progress. With 10 paint jobs on record
    /// when the level begins and 3 needed, the record must reach 13.
    /// </summary>
    private static Proof Same(string counter, double needed) => new(counter, needed, IsExact: true);

    /// <summary>
    /// Exact unless the caller takes that back using "with", as the kinds do whose level names a
    /// map or a mode that the counter doesn't tell apart. Without perSecond, races that lack a
    /// result are credited with nothing.
    /// </summary>
    private static Proof OfRaces(string counter, double needed, double perSecond = 0) =>
        new(counter, needed, perSecond, IsExact: true, IsOfRaces: true);

    /// <summary>
    /// Only for kinds whose level names its goal NeededAmount; those with another field, such as
    /// NeededWins, build their proof themselves.
    /// </summary>
    private static Proof[] Career(string counter, Level level) => [new(counter, level["NeededAmount"], IsCareer: true)];

    /// <summary>
    /// Two modes go by other names in the mission tables than in RaceKind; any other must match a
    /// member's name exactly, including case, or Enum.Parse throws. A level without a mode accepts
    /// races of every kind.
    /// </summary>
    private static string RacesIn(string? mode) => mode switch
    {
        "Single" => RacesOf(RaceKind.Endless),
        "Multi" => RacesOf(RaceKind.Duel),
        null => RaceCount,
        _ => RacesOf(Enum.Parse<RaceKind>(mode)),
    };

    /// <summary>What a level asks for, by name.</summary>
    private sealed class Level(int mission, JsonObject values, EconomyTable.RaceLimitsRow limits)
    {
        /// <summary>
        /// Gives the most that a second of racing can add, for the proofs that credit races without
        /// a result.
        /// </summary>
        public EconomyTable.RaceLimitsRow Limits => limits;

        /// <summary>
        /// Goes through text, so 5 and "5" read alike, and a decimal point is understood whatever
        /// the machine's culture. A field that is absent or null yields the fallback, and throws if
        /// there is none.
        /// </summary>
        public double this[string name, double? otherwise = null] =>
            values[name] is { } value ? double.Parse(value.ToString(), CultureInfo.InvariantCulture)
            : otherwise ?? throw new InvalidDataException($"Mission {mission} lacks its {name}");

        /// <summary>
        /// Null when the level lacks the field, which callers take as "no restriction" for a mode
        /// or map; unlike the numbers, it doesn't throw.
        /// </summary>
        public string? Text(string name) => values[name]?.ToString();
    }
}
