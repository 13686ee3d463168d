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
    private const string Car = "G6";

    /// <summary>What each account requests, in this order, and how many coins that brings or costs.</summary>
    private static readonly (string Id, int Coins)[] m_Requests =
        [("race", 4800), ("purchase", -CarPrice), ("second", 700), ("payment", 0), ("goods", PackCoins)];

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
            Send("purchase", ServicePlayer.Purchase(Car, CarPrice), "buyItem");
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
    /// Looks what is left of every account, and then repeats its requests. The answers must be the same, and the balance must be the
    /// sum of the distinct requests.
    /// </summary>
    private (int Lost, int PaidTwice) Check(Dictionary<string, string> answered)
    {
        using var services = Open(folder);
        var (lost, paidTwice) = (0, 0);
        foreach (var account in answered.Keys.GroupBy(key => key.Split('/')[0]))
        {
            var player = new ServicePlayer(ServicesBenchmark.Call(services), Secret(account.Key));
            // First of all: a request that was lost takes effect when it is repeated.
            if (!Keeps(player, account.Count())) lost++;
            JsonNode? answer = null;
            foreach (var (id, _) in m_Requests)
            {
                var (function, values) = id switch
                {
                    "race" => ("updateScore", player.Race(9000, 9000)),
                    "purchase" => ("buyItem", ServicePlayer.Purchase(Car, CarPrice)),
                    "second" => ("updateScore", player.Race(700, 3000)),
                    "payment" => ("payAtTill", Payment()),
                    _ => ("validateReceipt", ServicePlayer.Proof(answer!["Receipt"]!.GetValue<string>())),
                };
                values["RequestId"] = id;
                answer = player.Ask(function, values).Answer;
                if (answered.TryGetValue($"{account.Key}/{id}", out var first) && first != Outcome(answer)) lost++;
            }

            var (coins, cars) = BelongingsOf(player);
            var expected = CoinsAfter(m_Requests.Length);
            if (coins > expected || cars.Count > 2) paidTwice++;
            else if (coins < expected) lost++;
        }

        return (lost, paidTwice);
    }

    /// <summary>Whether the account has what so many acknowledged requests have brought.</summary>
    private static bool Keeps(ServicePlayer player, int acknowledged)
    {
        var (coins, cars) = BelongingsOf(player);
        // One more may have taken effect before the process could report it.
        var isPaid = coins == CoinsAfter(acknowledged) || coins == CoinsAfter(acknowledged + 1);
        return isPaid && (cars.Contains(Car) || acknowledged <= Array.FindIndex(m_Requests, request => request.Id == "purchase"));
    }

    private static int CoinsAfter(int requests) => 500 + m_Requests.Take(requests).Sum(request => request.Coins);

    private static (int Coins, List<string> Cars) BelongingsOf(ServicePlayer player)
    {
        var (_, inventory) = player.Ask("getUserInventory");
        return (inventory["Currencies"]!["CO"]!.GetValue<int>(), [.. inventory["Inventory"]!.AsArray().Select(item => item!["ItemId"]!.GetValue<string>())]);
    }

    /// <summary>The effect of a request, without the balances, which may have changed since.</summary>
    private static string Outcome(JsonNode answer) =>
        (answer["BalanceChange"] ?? answer["Info"] ?? answer["Paid"] ?? answer["Fulfillments"])!.ToJsonString();

    private static JsonObject Payment() => new() { ["ProductId"] = "com.corvane.duneshift.pack1" };

    private static string Secret(string name) => "the secret of player " + name;

    private static HostedServices Open(string folder) => ServicesBenchmark.Open(Path.Combine(folder, "kills.db"));
}
