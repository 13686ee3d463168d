using Duneshift.Services.Missions;
using Duneshift.Services.Races;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>Fills the profiles of simulated drivers with results that fit their races.</summary>
internal static class RivalProfiles
{
    private const int MostKeys = 9;

    /// <param name="rival">A new simulated driver.</param>
    /// <param name="tables">The designers' tables, with the gear and rooms to choose from.</param>
    /// <param name="chance">Always the same for the same driver.</param>
    /// <param name="skill">0 to 1.</param>
    public static void SetUp(Player rival, GameTables tables, Random chance, double skill)
    {
        Dress(rival, tables, chance, skill);
        var progress = RoomProgress.Of(rival, tables.RoomList.Length);
        for (var room = 0; room <= skill * (progress.ROOMS.Count - 1); room++)
            progress.ROOMS[room].CompleteCount = chance.Next((int)(skill * MostKeys) + 1);
        progress.Save(rival);
    }

    /// <summary>The cars of a simulated driver, with those that everybody begins with. They aren't stored, but follow from the best one.</summary>
    public static IEnumerable<CarRow> CarsOf(Player rival, GameTables tables)
    {
        var best = rival.Statistics[PublicStatistic.VehicleIndex];
        return tables.Cars.Values.Where(car =>
            car.CarId == best || tables.Economy.Start.Cars.Contains(car.CarName) || (car.CarId < best && car == CarFor(rival, tables, car.Tier)));
    }

    /// <summary>The car in which a simulated driver races others of a tier.</summary>
    public static CarRow CarFor(Player rival, GameTables tables, int tier)
    {
        var cars = tables.Cars.Values.Where(car => car.Tier == tier).ToList();
        return cars[Rivals.NumberOf(rival.Id) % cars.Count];
    }

    /// <summary>Adds a day's duels, and updates the streak and the last results.</summary>
    /// <param name="rival">The simulated driver.</param>
    /// <param name="opponents">Drivers of about the same strength, from whom the opponents are drawn.</param>
    /// <param name="chance">Always the same for the same driver and day.</param>
    /// <param name="outcomes">Whether each was won.</param>
    public static void Remember(Player rival, IReadOnlyList<string> opponents, Random chance, IReadOnlyList<bool> outcomes)
    {
        MatchHistory.Add(rival, outcomes.Select(won => (opponents[chance.Next(opponents.Count)], won ? 1 : -1)));
        var wins = MatchHistory.Wins(rival);
        rival.Statistics[PublicStatistic.WinStreak] = wins.TakeWhile(won => won).Count();
        rival.Statistics[MatchRecord.LastWins] = wins.Index().Sum(match => match.Item ? 1L << match.Index : 0);
    }

    /// <summary>
    /// Gives the achievements that match the rest of the profile. Those that can't be compared with it are drawn by skill.
    /// </summary>
    /// <param name="chance">Always the same for the same driver, so that no star is lost from one day to the next.</param>
    public static void Achieve(Player rival, GameTables tables, Random chance, double skill)
    {
        var (wins, cars) = (rival.Statistics[PublicStatistic.MultiplayerWinCount], CarsOf(rival, tables).ToList());
        var streak = MatchRecord.LongestStreak(rival, MatchHistory.Most);
        var group = Array.Find(tables.Missions.Groups, group => group.Name == MissionGroups.Achievements)!;
        var missions = group.SetOf(0).Select(row =>
        {
            var drawn = (int)Math.Min(row.Levels.Length, row.Levels.Length * skill * 2 * chance.NextDouble());
            return new MissionState { Id = row.Id, Level = Enumerable.Range(0, row.Levels.Length).TakeWhile(level => Has(row, level, drawn)).Count() };
        });
        PlayerMissions.Begin(rival, new MissionSet(group.Name, 0, 1) { Missions = [.. missions] });

        bool Has(MissionRow row, int level, int drawn) => Array.TrueForAll(Proofs.Of(tables, row, level), proof => proof.Counter switch
        {
            Counters.PlayerLevel => rival.Level >= proof.Needed,
            Counters.Cars => cars.Count >= proof.Needed,
            Counters.WinStreak => streak >= proof.Needed,
            PublicStatistic.MultiplayerWinCount => wins >= proof.Needed,
            Statistics.WinWithoutCrash or Statistics.WinWithMGearCount => level < drawn && wins >= proof.Needed,
            Counters.Speed => level < drawn && cars.Max(car => car.TopSpeedKmh) >= proof.Needed,
            _ => level < drawn,
        });
    }

    private static void Dress(Player rival, GameTables tables, Random chance, double skill)
    {
        Preferences.Write(rival, new EquippedExpressions
        {
            EquippedHelmet = Choose("Helmets"), EquippedGlove = Choose("Gloves"), EquippedSuit = Choose("Suits"),
        });

        int Choose(string category)
        {
            var gear = tables.Expressions.In(category);
            return gear[chance.Next((int)Math.Clamp(gear.Count * (0.3 + skill), 1, gear.Count))];
        }
    }
}
