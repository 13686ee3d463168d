using System.Text.Json.Nodes;
using Duneshift.Services;

namespace Duneshift.Benchmarks.Services;

/// <summary>
/// Repeatedly kills the services during races, purchases and payments. Everything that they had confirmed must still be there,
/// and a repeated request must not count twice.
/// </summary>
internal sealed class Kills(Benchmark benchmark, string folder)
{
    private const int KillCount = 200;
    private const int LongestLifeMilliseconds = 60;
    private const int CarPrice = 5000;
    private const int PackCoins = 10_000;

    public void Run(Report report)
    {
        var answered = new Dictionary<string, string>();
        var chance = new Random(1);
        for (var kill = 0; kill < KillCount; kill++)
        {
            using var helper = HelperProcess.Start(benchmark, "live", folder, kill.ToString());
            var output = helper.StandardOutput;
            while (output.ReadLine() is { } early and not "ready") Note(early);
            Thread.Sleep(chance.Next(LongestLifeMilliseconds));
            helper.Kill();
            // The last line may be incomplete.
            foreach (var line in output.ReadToEnd().Split('\n').SkipLast(1)) Note(line);
            helper.WaitForExit();
        }

        var (lost, wrong) = Check(answered);
        report.Title($"{KillCount} kills during purchases and results");
        report.Figure("acknowledged", answered.Count, goal: 2 * KillCount, atLeast: true);
        report.Figure("acknowledged and lost", lost, goal: 0);
        report.Figure("paid twice", wrong, goal: 0);

        // Each line is a request with its answer.
        void Note(string line)
        {
            var parts = line.Split('\t', 2);
            answered[parts[0]] = parts[1];
        }
    }

    /// <summary>Runs in the process that is killed: races, purchases and payments, each time with a new account.</summary>
    public static void Live(string folder, string number)
    {
        using var services = Open(folder);
        for (var round = 0; ; round++)
        {
            // After a first round to warm up, the process may be killed.
            if (round == 1) Console.WriteLine("ready");
            var name = $"{number}-{round}";
            var player = new ServicePlayer(ServicesBenchmark.Call(services), Secret(name));
            Send("race", player.Race(score: 9000, distance: 9000), "updateScore");
            Send("purchase", ServicePlayer.Purchase("G6", CarPrice), "buyItem");
            Send("second", player.Race(score: 700, distance: 3000), "updateScore");
            var paid = Send("payment", Payment(), "payAtTill");
            Send("goods", ServicePlayer.Proof(paid["Receipt"]!.GetValue<string>()), "validateReceipt");

            JsonNode Send(string id, JsonObject values, string function)
            {
                values["RequestId"] = id;
                var (status, answer) = player.Ask(function, values);
                if (status == 200) Console.WriteLine($"{name}/{id}\t{Outcome(answer)}");
                return answer;
            }
        }
    }

    /// <summary>
    /// Repeats every request. The answer must be the same, and the balance must be the sum of the distinct requests.
    /// </summary>
    private (int Lost, int PaidTwice) Check(Dictionary<string, string> answered)
    {
        using var services = Open(folder);
        var (lost, paidTwice) = (0, 0);
        foreach (var account in answered.Keys.GroupBy(key => key.Split('/')[0]))
        {
            var player = new ServicePlayer(ServicesBenchmark.Call(services), Secret(account.Key));
            var expected = 500;
            JsonNode? answer = null;
            foreach (var id in new[] { "race", "purchase", "second", "payment", "goods" })
            {
                var (function, values, change) = id switch
                {
                    "race" => ("updateScore", player.Race(9000, 9000), 4800),
                    "purchase" => ("buyItem", ServicePlayer.Purchase("G6", CarPrice), -CarPrice),
                    "second" => ("updateScore", player.Race(700, 3000), 700),
                    "payment" => ("payAtTill", Payment(), 0),
                    _ => ("validateReceipt", ServicePlayer.Proof(answer!["Receipt"]!.GetValue<string>()), PackCoins),
                };
                values["RequestId"] = id;
                answer = player.Ask(function, values).Answer;
                if (answered.TryGetValue($"{account.Key}/{id}", out var first) && first != Outcome(answer)) lost++;
                expected += change;
            }

            var (_, inventory) = player.Ask("getUserInventory");
            var coins = inventory["Currencies"]!["CO"]!.GetValue<int>();
            if (coins > expected || inventory["Inventory"]!.AsArray().Count > 2) paidTwice++;
            else if (coins < expected) lost++;
        }

        return (lost, paidTwice);
    }

    /// <summary>The effect of a request, without the balances, which may have changed since.</summary>
    private static string Outcome(JsonNode answer) =>
        (answer["BalanceChange"] ?? answer["Info"] ?? answer["Paid"] ?? answer["Fulfillments"])!.ToJsonString();

    private static JsonObject Payment() => new() { ["ProductId"] = "com.corvane.duneshift.pack1" };

    private static string Secret(string name) => "the secret of player " + name;

    private static HostedServices Open(string folder) => ServicesBenchmark.Open(Path.Combine(folder, "kills.db"));
}
