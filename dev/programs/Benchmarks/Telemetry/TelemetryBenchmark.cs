/*
 * Plays the first evening and compares the names of the reported events with the expected ones
 * below. The expected lists are joined in the order in which Evening plays, and the told names
 * come from the publisher's report file, one JSON object a line. Without then subtracts one list
 * from the other in both directions, which gives the missing and the surplus events. What remains
 * after removing these is compared place by place for the order.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine.Storage;
using Duneshift.Game.Telemetry;

namespace Duneshift.Benchmarks.Telemetry;

/// <summary>Checks that all events of a new player's first evening are reported once and in order.</summary>
public sealed class TelemetryBenchmark : Benchmark
{
    /// <summary>
    /// Here and below, names are separated by any white space and line breaks mean nothing. A name
    /// stands as often as the event is expected, so "transaction transaction" asks for two.
    /// </summary>
    private const string Start = """
        funnel0_initialize funnel10_intro_start funnelv2_10_intro_start funnel20_intro_end funnelv2_20_intro_end
        transaction transaction
        """;

    /// <summary>
    /// The tutorial race, which Evening drives without traffic so that these events stay the same.
    /// </summary>
    private const string Lesson = """
        funnel70_race_start level_started level_completed race_started
        funnelv2_30_steeringtutor_start funnelv2_40_steeringtutor_end funnelv2_50_braketutor_start funnelv2_60_braketutor_end
        funnel80_gastutor_start funnelv2_70_gastutor_start funnel90_gastutor_end funnelv2_80_gastutor_end funnel120_gaspressed
        funnelv2_90_nitrotutor_start funnel100_nitrotutor_start
        race_performance endLevel transaction race_result funnel130_race_end funnelv2_110_tutorialrace_end
        funnel140_quit_pressed funnel150_lobby_return funnelv2_120_lobby_return
        """;

    /// <summary>It brings a new level.</summary>
    private const string FirstRace = """
        funnelv3_130_gamemode_open funnel50_gamemode_open funnel60_map_open funnelv3_150_map_selection_open garage_performance tryLoadLevel
        funnel70_race_start level_started level_completed race_started funnelv3_180_endless_race_start funnel120_gaspressed
        funnelv3_185_endless_race_continue funnelv3_190_endless_race_end race_performance endLevel transaction race_result
        funnel130_race_end endless_coin transaction funnel140_quit_pressed lobby_returned funnelv3_195_lobby_return_second_time
        """;

    /// <summary>
    /// Used twice, for the third and the fourth race.
    /// </summary>
    private const string NextRace = """
        funnel50_gamemode_open funnel60_map_open garage_performance tryLoadLevel
        funnel70_race_start level_started level_completed race_started funnel120_gaspressed
        race_performance endLevel transaction race_result funnel130_race_end endless_coin funnel140_quit_pressed lobby_returned
        """;

    /// <summary>The fifth race completes a mission of the first day.</summary>
    private const string FifthRace = """
        funnel50_gamemode_open funnel60_map_open garage_performance tryLoadLevel
        funnel70_race_start level_started level_completed race_started funnel120_gaspressed
        race_performance endLevel transaction race_result funnel130_race_end mission_completed endless_coin funnel140_quit_pressed lobby_returned
        """;

    /// <summary>
    /// Follows the end of Evening: two claimed missions, then the upgrade, then the pack of coins.
    /// </summary>
    private const string Garage = """
        transaction mission_claimed transaction mission_claimed funnelv3_220_mission_claimed
        funnelv3_230_upgrade_complete shop_buy_tapped mission_completed car_upgrade transaction
        coin_tapped iap_item_tapped iap_item_purchased transaction
        """;

    public override void Run(Report report)
    {
        report.Title("Telemetry");
        using var services = new RunningServices();
        var folder = DataFolder.Path!;
        new Evening(services).Play();
        Analytics.Instance.Object.Destroy();
        // Only the names are compared; the other values of an event aren't checked.
        var told = File.ReadLines(Path.Combine(folder, "reports", "publisher.jsonl"))
            .Select(line => (string)JsonNode.Parse(line)!["event"]!).ToList();
        // A null separator splits at all white space, including the line breaks inside the raw
        // strings.
        var happened = string.Join(' ', Start, Lesson, FirstRace, NextRace, NextRace, FifthRace, Garage)
            .Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).ToList();

        // Counts matter: if an event is expected twice and told three times, one is left over in
        // the second list and none in the first.
        var (missing, doubled) = (Without(happened, told), Without(told, happened));
        report.Figure("events of the first evening", told.Count);
        report.Figure("missing", missing.Count, goal: 0);
        report.Figure("doubled, or never happened", doubled.Count, goal: 0);
        // Both sides now hold the same names equally often, so Zip pairs all of them. With "a b c"
        // expected and "a c b b" told, the surplus b is removed and "a b c" meets "a c b", which
        // counts as two. A single swap of neighbours therefore gives two, not one.
        report.Figure("out of order", Without(happened, missing).Zip(Without(told, doubled)).Count(pair => pair.First != pair.Second), goal: 0);
        foreach (var name in missing) Console.WriteLine("missing: " + name);
        foreach (var name in doubled) Console.WriteLine("too much: " + name);
    }

    /// <summary>Removes each of the other names once, beginning at the end.</summary>
    private static List<string> Without(List<string> names, List<string> others)
    {
        // Works on a copy, since Run uses both lists again.
        var left = new List<string>(names);
        // A name that isn't left is skipped. Taking "x" from "x y x" leaves "x y", so the earliest
        // places are kept for the comparison of the order.
        foreach (var name in others)
            if (left.LastIndexOf(name) is >= 0 and var place) left.RemoveAt(place);
        return left;
    }
}
