/*
 * Lets a CarefulDriver drive one car through an endless race without drawing, and reports frame
 * times, memory, gaps in the road and the rates of scoring. The race first runs for two minutes,
 * then the starting values are taken, and only the frames after that are timed one by one. The
 * limits for the rates come from the JSON tables in the catalogues folder.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Duneshift.Desktop;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;

namespace Duneshift.Benchmarks.Driving;

/// <summary>Ten minutes of an endless race in traffic.</summary>
internal static class LongDrive
{
    private const int Minutes = 10;
    /// <summary>
    /// At 60 frames a second; ten minutes are 36,000 frames.
    /// </summary>
    private const int FramesPerMinute = 3600;

    public static void Measure(Report report)
    {
        using var game = new DuneshiftGame(
            new WindowOptions("Duneshift") { IsOffScreen = true }, seed: 1, firstScene: GameManager.RaceSceneName);
        Registry.CurrentCar = "Courser";
        RaceContext.Choose(RaceKind.Endless);
        SceneLoader.Load(GameManager.RaceSceneName);
        game.Step(2);
        game.StepUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running });
        Scene.Current.Add("Driver").Add<CarefulDriver>();
        // By then everything that happens only once is done.
        game.Step(FramesPerMinute * 2);

        var race = GameManager.Instance!;
        // Created before the memory readings below, so that its 288,000 bytes count neither as
        // growth nor as allocated by frames.
        var times = new double[Minutes * FramesPerMinute];
        var gaps = 0;
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var distance = race.UserCar!.DistanceM;
        for (var frame = 0; frame < times.Length; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            game.Step();
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Checked outside the timed span, so it doesn't lengthen the frame's time.
            if (!IsRoadWhole(race)) gaps++;
        }

        // Read before the reports, whose strings would otherwise count. It covers this thread
        // only, while the growth compares what survives a full collection.
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        var growth = GC.GetTotalMemory(forceFullCollection: true) - memory;
        report.Figure("ten minutes in traffic: way", (race.UserCar.DistanceM - distance) / 1000, "km");
        report.Figure("crashes", race.CrashCount);
        CompareWithLimits(report, race);
        report.Figure("frames with a gap in the road", gaps, "", 0);
        report.Figure("logic of a frame, mean", times.Average(), "ms", 2);
        report.Figure("logic of a frame, longest", times.Max(), "ms", 33);
        report.Figure("allocated a frame", (double)allocated / times.Length, "bytes", 200);
        report.Figure("growth of memory", growth / 1e6, "MB", 1);
    }

    /// <summary>Compares the drive with the services' limits per second. A better drive would lose a part of its pay.</summary>
    private static void CompareWithLimits(Report report, GameManager race)
    {
        var limits = Table("economy")["RaceLimits"]!;
        var car = Table("cars")["Cars"]!.AsArray().Single(car => (string)car!["CarName"]! == Registry.CurrentCar)!;
        // The second entry is the top speed with all upgrades, as CatalogueFigures reads it.
        var topSpeed = (double)limits["TopSpeedFactor"]! * (double)car["Measured"]!["TopSpeedKmh"]![1]!;
        // These rates divide the totals of the whole race by its time, so they include the two
        // minutes before the measured frames.
        report.Figure("points a second", race.Score / GameManager.RaceTime, "", (double)limits["PointsPerSecond"]!);
        report.Figure("overtakes a second", race.TotalOvertakes / GameManager.RaceTime, "", (double)limits["OvertakesPerSecond"]!);
        report.Figure("mean speed", race.UserCar!.DistanceM / GameManager.RaceTime * 3.6, "km/h", topSpeed);

        static JsonNode Table(string name) =>
            JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "catalogues", name + ".json")))!;
    }

    /// <summary>Whether there is a stage under the whole visible road.</summary>
    private static bool IsRoadWhole(GameManager race)
    {
        var here = race.UserCar!.Position.Z;
        // Tests six points, from 50 m behind the car to 200 m ahead. Each must lie within half a
        // length of some stage's position; the extra centimetre keeps rounding at the seam of two
        // stages from counting as a gap.
        for (var z = here - 50; z < here + 250; z += 50)
        {
            var covered = false;
            foreach (var stage in race.Stages)
                covered |= MathF.Abs(stage.Object.Position.Z - z) <= GameManager.StageLength / 2 + 0.01f;
            if (!covered) return false;
        }

        return true;
    }
}
