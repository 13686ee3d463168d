/*
 * Measures the rate of answered requests through any ServiceCall, once for reading and once for
 * race results. Measure lets eight players send requests in parallel, each waiting for its answer
 * before the next one, until three seconds have passed. One refused request ends the measurement
 * with an exception, so the rate counts successes only.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;

namespace Duneshift.Benchmarks.Services;

/// <summary>How many requests per second the services answer for eight busy players.</summary>
internal static class Throughput
{
    private const int Players = 8;

    /// <summary>The number of short races that a new player is paid for; later ones would exceed the time limit.</summary>
    private const int PaidRaces = 90;

    private static readonly TimeSpan m_Time = TimeSpan.FromSeconds(3);

    public static void Run(Report report, string where, ServiceCall call)
    {
        report.Title($"Requests a second {where}, {Players} players at once");
        report.Figure("reading (inventory)", Measure(call, player => player.Ask("getUserInventory")), "/s", 1000, atLeast: true);
        report.Figure("paying (race results)", Measure(call, player => player.Ask("updateScore", player.Race(5, 100)), PaidRaces), "/s", 300, atLeast: true);
    }

    private static double Measure(ServiceCall call, Func<ServicePlayer, (int Status, JsonNode Answer)> ask, int perPlayer = int.MaxValue)
    {
        var started = Stopwatch.GetTimestamp();
        var answered = 0;
        Parallel.For(0, Players, new ParallelOptions { MaxDegreeOfParallelism = Players }, number =>
        {
            ServicePlayer player = null!;
            for (var asked = 0; Stopwatch.GetElapsedTime(started) < m_Time; asked++)
            {
                // Zero is divisible by any number, so the first pass always logs a player in. With
                // 90 races per player, new ones follow at 90, 180 and so on. These logins take
                // time but aren't counted as requests.
                if (asked % perPlayer == 0) player = new ServicePlayer(call, "the secret of busy player " + Guid.NewGuid());
                var (status, answer) = ask(player);
                if (status != 200) throw new InvalidOperationException("The services refused: " + answer.ToJsonString());
                // All players share this counter, and a plain increment could lose counts between
                // threads.
                Interlocked.Increment(ref answered);
            }
        });
        // The time is read again, since the last requests end a little after the three seconds.
        return answered / Stopwatch.GetElapsedTime(started).TotalSeconds;
    }
}
