using System.Globalization;
using Duneshift.Services.Functions;
using Duneshift.Services.Races;
using Duneshift.Services.Storage;
using Duneshift.Services.Tables;
using static Duneshift.Contract.PublicStatistic;
using static Duneshift.Services.Players.Statistics;

namespace Duneshift.Services.Players;

/// <summary>Simulated drivers, from beginners to masters, so that no board is empty. They race every day.</summary>
internal static class Rivals
{
    private const string Document = "Day";

    /// <summary>A reserved account that stores the day up to which they have raced.</summary>
    private const string Keeper = "rivals";

    private const int MetresInRace = 4200;

    /// <summary>An opponent is chosen at random among this many of similar strength.</summary>
    private const int Nearest = 12;

    /// <summary>Simulates the races of today, if that hasn't been done. The first call creates the drivers.</summary>
    public static void Advance(Database data, GameTables tables, long now)
    {
        var today = now / TimeSpan.SecondsPerDay;
        var keeper = new Documents(data, Keeper);
        var last = keeper.Read<Day>(Document)?.Number;
        // A later day means that the clock was ahead. They must race again, or the boards would stand still until then.
        if (last == today) return;

        for (var number = 0; last == null && number < tables.Rivals.Count; number++) Create(data, tables, number, now);
        for (var number = 0; number < tables.Rivals.Count; number++) Race(data, tables, number, now);

        keeper.Write(Document, new Day(today));
    }

    /// <summary>One of the rivals whose experience is nearest, but nobody from the player's last races.</summary>
    public static string Near(Call call)
    {
        Advance(call.Data, call.Tables, call.Now);
        var met = MatchHistory.Opponents(call.Player);
        var nearest = call.Data.Rows(
            """
            SELECT account FROM statistics JOIN accounts ON id = account WHERE statistics.name = $3 AND secret IS NULL AND deleted = 0
            ORDER BY abs(value - $1) LIMIT $2
            """,
            row => row.GetString(0), call.Player.Statistics[Xp], Nearest + met.Count, Xp);
        return Random.Shared.GetItems([.. nearest.Except(met).Take(Nearest)], 1)[0];
    }

    public static int NumberOf(string id) => int.Parse(id.AsSpan(1), CultureInfo.InvariantCulture);

    private static string IdOf(int number) => $"R{number:D4}";

    private static void Create(Database data, GameTables tables, int number, long now)
    {
        var (first, last) = (tables.Rivals.FirstParts, tables.Rivals.LastParts);
        // A step that shares no divisor with the number of names meets each pair once.
        var pair = (int)(number * 7919L % (first.Length * last.Length));
        var name = first[pair % first.Length] + last[pair / first.Length];
        // After damage to the database, some may be left.
        data.Run("INSERT OR IGNORE INTO accounts (id, name, avatar, created) VALUES ($1, $2, $3, $4)",
            IdOf(number), name, "Avatar=" + number % tables.AvatarCount, now);
    }

    private static void Race(Database data, GameTables tables, int number, long now)
    {
        var rival = new Player(data, tables, IdOf(number), now);
        // Most are beginners, few are masters.
        var skill = Math.Pow((number + 0.5) / tables.Rivals.Count, 2.5);
        var chance = new Random(number * 1000 + (int)(now / TimeSpan.SecondsPerDay));
        var races = chance.Next(0, 3 + (int)(skill * 12));
        var statistics = rival.Statistics;
        // The last duels of a new driver are simulated one by one too, for the list of matches.
        var duels = races + (statistics[Xp] == 0 ? SetUp(rival, tables, number, skill) : 0);
        var outcomes = Enumerable.Range(0, duels).Select(_ => chance.NextDouble() < WinShare(skill)).ToList();
        var wins = outcomes.Count(won => won);

        statistics.Add(Xp, races * 25L);
        statistics.Add(RaceCount, races * 2L);
        statistics.Add(Metres, races * 2L * MetresInRace);
        statistics.Add(MultiplayerRaceCount, duels);
        statistics.Add(MultiplayerWinCount, wins);
        statistics[MultiWinCountWeekly] += wins;
        var won = wins * (long)(150 + 3000 * skill);
        statistics[Winnings] += won;
        statistics[WinningsWeekly] += won;
        // A player may have raced them just before midnight.
        statistics.Raise(Activity, now - chance.Next((int)TimeSpan.SecondsPerDay));
        var around = Enumerable.Range(Math.Max(0, number - Nearest), 2 * Nearest)
            .Where(other => other != number && other < tables.Rivals.Count);
        RivalProfiles.Remember(rival, [.. around.Select(IdOf)], chance, outcomes);
        RivalProfiles.Achieve(rival, tables, new Random(number), skill);
    }

    private static double WinShare(double skill) => 0.4 + 0.3 * skill;

    /// <summary>Gives a new driver a past. Returns how many of its duels are still to be simulated one by one.</summary>
    private static int SetUp(Player rival, GameTables tables, int number, double skill)
    {
        var chance = new Random(number);
        var statistics = rival.Statistics;
        var races = 3 + (int)(skill * 1500);
        RivalProfiles.SetUp(rival, tables, new Random(number), skill);
        statistics[Xp] = 40 + (long)(skill * 180_000);
        statistics[Score] = 60 + (long)(skill * 42_000 * (0.8 + 0.2 * chance.NextDouble()));
        statistics[RaceCount] = races * 3L;
        statistics[Metres] = races * 3L * MetresInRace;
        var last = Math.Min(races, MatchHistory.Most);
        statistics[MultiplayerRaceCount] = races - last;
        statistics[MultiplayerWinCount] = (long)((races - last) * WinShare(skill));
        statistics[Winnings] = races * (long)(80 + 1200 * skill);
        statistics[Trophy] = (long)(skill * 3500);
        statistics[Elo] = 10_200 + (long)(skill * 6000) + chance.Next(400);
        statistics[VehicleIndex] = 1 + (int)(skill * (tables.Cars.Count - 1));
        statistics[Country] = CountryCodes.All[tables.Rivals.Countries[chance.Next(tables.Rivals.Countries.Length)]];
        return last;
    }

    private sealed record Day(long Number);
}
