using Duneshift.Services.Duels;
using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>A player's races that have begun and have no result yet, the newest last. Each start brings one result.</summary>
internal sealed class RaceStarts
{
    private const string Document = "RaceStarts";

    /// <summary>A result may come late, after a broken connection; races that were left never have one.</summary>
    private const int Most = 20;

    /// <summary>The assumed longest duration in seconds of a race whose true one isn't known.</summary>
    private const long Longest = 900;

    public List<Start> Open { get; init; } = [];

    /// <summary>Takes the race's fuel and answers its start's time, by which its result will name it.</summary>
    public static long Begin(Call call)
    {
        var player = call.Player;
        var starts = Of(player);
        if (starts.Open is [.., { Fuel: RaceFuel.Spent } left])
        {
            player.Tank.GiveBack(left.FuelBefore);
            starts.Open[^1] = left with { Fuel = null };
        }

        // Two machines may start in the same second. A later time would look like one from a clock that was ahead, and that of a
        // duel would bring its outcome again.
        var time = call.Now;
        while (starts.Open.Exists(start => start.Time == time) || Duel.Of(call, time) != null) time--;
        var fuelBefore = player.Tank.Read().Fuel;
        starts.Open.Add(new Start(time, SpendFuel(player), fuelBefore));
        if (starts.Open.Count > Most) starts.Open.RemoveAt(0);
        player.Documents.Write(Document, starts);
        return time;
    }

    /// <summary>Takes a race's fuel, and counts the tanks that it empties.</summary>
    public static RaceFuel SpendFuel(Player player)
    {
        var fuel = player.Tank.StartRace();
        if (player.Tank.Read().Fuel == 0) player.Statistics.Add(Statistics.EmptyTanks, 1);
        return fuel;
    }

    /// <summary>
    /// Ends the race that began at the time. One that began without a connection has no start, and no time: then null.
    /// </summary>
    public static Start? End(Player player, long time)
    {
        if (time == 0) return null;
        var starts = Of(player);
        if (starts.Open.Find(start => start.Time == time) is not { } found)
            throw Refusal.BadRequest(RefusalReason.NoSuchRace, "The race has its result already, or never began");
        starts.Open.Remove(found);
        player.Documents.Write(Document, starts);
        return found;
    }

    /// <summary>Whether there was fuel for a race that has no result yet.</summary>
    public static bool HadFuel(Player player, long time) => Of(player).Open.Find(start => start.Time == time)?.Fuel != RaceFuel.None;

    /// <summary>Whether the next start gives back the fuel of the last one.</summary>
    public static bool HoldFuel(Documents documents) => documents.Read<RaceStarts>(Document)?.Open is [.., { Fuel: RaceFuel.Spent }];

    public static long? Newest(Player player) => Of(player).Open.LastOrDefault()?.Time;

    /// <summary>
    /// How long ago a race began, at most: starts keep their times when a clock that was ahead is put right, and then nobody knows.
    /// </summary>
    public static long SecondsSince(long start, long now) => start <= now ? now - start : Longest;

    /// <summary>The most that was driven since a moment in races that were left before their end.</summary>
    public static long SecondsLeft(Player player, long since, long now)
    {
        var open = Of(player).Open;
        return open.Where(start => start.Time >= since).Sum(start =>
        {
            var next = open.Find(other => other.Time > start.Time)?.Time ?? now;
            return Math.Clamp(next - start.Time, 0, Longest);
        });
    }

    private static RaceStarts Of(Player player) => player.Documents.Read<RaceStarts>(Document) ?? new RaceStarts();

    /// <param name="Fuel">Null after it was given back, because another race began.</param>
    /// <param name="FuelBefore">What the tank held; bought units may have overfilled it.</param>
    internal sealed record Start(long Time, RaceFuel? Fuel, int FuelBefore = 0);
}
