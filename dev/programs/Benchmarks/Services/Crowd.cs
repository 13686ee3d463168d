/*
 * Measures how fast the services answer when their database holds 100,000 accounts. Run lets the
 * services open the file once, adds the players directly with SQL in Fill, and opens the services
 * again for the measurements. Look then times leaderboard pages at the start, in the middle and at
 * the end, one request after another, and LogIn counts logins on several threads.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Duneshift.Services;
using Microsoft.Data.Sqlite;

namespace Duneshift.Benchmarks.Services;

/// <summary>How long a leaderboard's pages take with 100,000 players, and how many of them can log in per second.</summary>
internal static class Crowd
{
    private const int Players = 100_000;
    private const int Looks = 100;
    private const double LogInSeconds = 2;

    /// <summary>The number of simultaneous logins.</summary>
    private const int AtOnce = 8;

    public static void Run(Report report, string file)
    {
        // Opened and closed once before Fill, which inserts into accounts and statistics but
        // doesn't create these tables.
        using (ServicesBenchmark.Open(file)) { }
        Fill(file);
        using var services = ServicesBenchmark.Open(file);
        var player = new ServicePlayer(ServicesBenchmark.Call(services), "the secret of somebody in the crowd");
        report.Title($"A board with {Players:#,0} players");
        foreach (
            var (name, start) in new[] { ("first page", 0), ("a page in the middle", Players / 2),
                ("the last page", Players - 50) })
            report.Figure(name, Look(player, "getLeaderboard", new JsonObject { ["Start"] = start }), "ms", 5);
        foreach (
            var (name, rank) in new[] { ("rows around the best", 1), ("rows around one in the middle", Players / 2),
                ("rows around the last", Players) })
            report.Figure(name, Look(player, "getLeaderboardAroundPlayer", new JsonObject { ["PlayerId"] = $"C{rank:D6}" }), "ms",
                5);
        report.Figure("logins", LogIn(services), "/s");
    }

    /// <summary>The median duration of many requests, in milliseconds.</summary>
    private static double Look(ServicePlayer player, string function, JsonObject values)
    {
        (values["Statistic"], values["Count"]) = ("score", 50);
        var times = new double[Looks];
        for (var i = 0; i < Looks; i++)
        {
            var started = Stopwatch.GetTimestamp();
            // Each request gets its own copy, so that whatever Ask does to the values can't reach
            // the next one.
            var (status, answer) = player.Ask(function, values.DeepClone().AsObject());
            times[i] = Stopwatch.GetElapsedTime(started).TotalMilliseconds;
            // Checked after the time is taken, so that it doesn't count. Half of the 50 rows is
            // enough, since nobody stands above the first player or below the last.
            if (status != 200 || answer["Leaderboard"]!.AsArray().Count < 25)
                throw new InvalidOperationException(answer.ToJsonString());
        }

        Array.Sort(times);
        return times[Looks / 2];
    }

    private static double LogIn(HostedServices services)
    {
        var started = Stopwatch.GetTimestamp();
        var count = 0;
        Parallel.Invoke([.. Enumerable.Repeat(ComeAndGo, AtOnce)]);
        return count / Stopwatch.GetElapsedTime(started).TotalSeconds;

        // The count rises before each login, and a login begun just before the limit still
        // finishes. The division above waits for all threads, so its time includes these late
        // ones. The secrets repeat after 100 visitors.
        void ComeAndGo()
        {
            while (Stopwatch.GetElapsedTime(started).TotalSeconds < LogInSeconds)
                _ = new ServicePlayer(ServicesBenchmark.Call(services), "the secret of visitor " + Interlocked.Increment(ref count) % 100);
        }
    }

    private static void Fill(string file)
    {
        using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        // Player n gets the value 100,000 - n in all seven statistics, so C000001 leads with
        // 99,999 and C100000 is last with 0. The number in an id is thus its rank, on which Run
        // relies.
        command.CommandText = $"""
            BEGIN;
            CREATE TEMP TABLE crowd AS
                WITH RECURSIVE numbers (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < {Players})
                SELECT n, printf('C%06d', n) AS id FROM numbers;
            INSERT INTO accounts (id, secret, name, avatar, created)
                SELECT id, 'secret ' || n, 'Player ' || n, 'Avatar=1', 0 FROM crowd;
            INSERT INTO statistics (account, name, period, value)
                SELECT crowd.id, names.value, 0, {Players} - n
                FROM crowd, json_each('["score", "xp", "raceCount", "country", "elo", "trophy", "vehicleIndex"]') AS names;
            COMMIT;
            """;
        command.ExecuteNonQuery();
    }
}
