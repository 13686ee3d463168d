/*
 * Starts games in helper processes that save a rising number without pause, kills them at a random
 * moment, and compares the number in each folder with the last one the game printed. Help is the
 * game's side and Run the checking side; standard output connects them. Afterwards Run measures
 * how long a single save takes.
 */
using System.Diagnostics;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Benchmarks;

/// <summary>Kills games while they save their settings, and checks the remaining files.</summary>
public sealed class StorageBenchmark : Benchmark
{
    private const int Kills = 200;
    private const int AtOnce = 10;

    public override void Run(Report report)
    {
        report.Title("Settings");
        var folder = Directory.CreateTempSubdirectory("storage").FullName;
        var (unreadable, lost) = (0, 0);
        // Twenty rounds of ten games. The folders are the same in every round, so later games
        // start on files that survived a kill.
        for (var kill = 0; kill < Kills; kill += AtOnce)
        {
            var folders = Enumerable.Range(0, AtOnce).Select(number => Path.Combine(folder, $"{number}")).ToList();
            var games = folders.ConvertAll(own => HelperProcess.Start(this, own));
            foreach (var (game, own) in games.Zip(folders))
            {
                var saved = KillWhileSaving(game);
                _ = new GameHost();
                DataFolder.Open(own);
                var found = Saved("first");
                // Zero means that the number is missing or no number, and a difference between
                // first and last means a half-written state. More than the game printed is fine,
                // since the kill can fall between saving and printing.
                if (found == 0 || found != Saved("last")) unreadable++;
                else if (found < saved) lost++;
            }
        }

        report.Figure("unreadable files after 200 kills", unreadable, goal: 0);
        report.Figure("saved settings that were lost", lost, goal: 0);

        var started = Stopwatch.GetTimestamp();
        for (var number = 1; number <= 100; number++)
        {
            // Negative numbers differ from each other and from the games' positive ones, so every
            // pass has a change to save.
            Preferences.Set("first", $"{-number}");
            Preferences.Flush();
            BackgroundFiles.Finish();
        }

        report.Figure("time to save them", Stopwatch.GetElapsedTime(started).TotalMilliseconds / 100, "ms", goal: 5);
        _ = new GameHost();
        Directory.Delete(folder, recursive: true);
    }

    public override void Help(string[] args)
    {
        _ = new GameHost();
        DataFolder.Open(args[0]);
        // Goes on from the saved number, so that the numbers keep rising across restarts and a
        // lower one reveals a loss.
        for (var number = Saved("first") + 1; ; number++)
        {
            Preferences.Set("first", $"{number}");
            Preferences.Set("filler", new string('x', 4000));
            Preferences.Set("last", $"{number}");
            Preferences.Flush();
            BackgroundFiles.Finish();
            // Printed only after the save has finished, because Run takes each printed number as a
            // promise.
            Console.WriteLine(number);
        }
    }

    private static int Saved(string key) => int.TryParse(Preferences.GetText(key), out var number) ? number : 0;

    /// <summary>The last number that the game reported as saved.</summary>
    private static int KillWhileSaving(Process game)
    {
        using (game)
        {
            // Waits for the first number, so at least one save is complete before the kill and
            // there is always a number to return.
            var first = game.StandardOutput.ReadLine();
            // Zero to five milliseconds, so that the kills hit different moments of a save.
            Thread.Sleep(Random.Shared.Next(6));
            game.Kill();
            // The last line may be incomplete.
            return game.StandardOutput.ReadToEnd().Split('\n')[..^1].Append(first).Max(line => int.Parse(line!));
        }
    }
}
