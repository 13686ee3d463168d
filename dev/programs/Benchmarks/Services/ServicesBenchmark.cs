/*
 * Runs the checks of the services one after another, each on its own database file in a temporary
 * folder. Most of them reach the services through a ServiceCall: Call makes one from services in
 * this process, and HttpServices makes one for a separate server, so the same check can run
 * against both. The shopping and fault checks use a copy of the tables with more play money. Help
 * is the other entry point, for the work that runs in a helper process.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Services;

namespace Duneshift.Benchmarks.Services;

/// <summary>Checks that the hosted services lose nothing, pay nothing twice, and are fast enough for many players.</summary>
public sealed class ServicesBenchmark : Benchmark
{
    /// <summary>Play money in cents, enough for many purchases.</summary>
    internal const int GenerousPlayMoney = 20_000;

    private static string Catalogues => Path.Combine(AppContext.BaseDirectory, "catalogues");

    public override void Run(Report report)
    {
        var folder = Directory.CreateTempSubdirectory("duneshift-bench-").FullName;
        try
        {
            Crowd.Run(report, Path.Combine(folder, "crowd.db"));
            CheaterIncome.Run(report, Path.Combine(folder, "liars.db"));
            new Kills(this, folder).Run(report);
            using (var services = Open(Path.Combine(folder, "random.db"), new HurriedClock())) new RandomRequests(Call(services)).Run(report);
            var generous = WriteGenerousTables(folder);
            // Built directly, because Open would use the unchanged tables.
            using (var services = new HostedServices(Path.Combine(folder, "shopping.db"), generous, new HurriedClock()))
                new RandomShopping(Call(services)).Run(report);
            // The file and the clock get names because RandomFaults needs both of them besides the
            // call.
            var (faults, time) = (Path.Combine(folder, "faults.db"), new ServicesTime());
            using (var services = new HostedServices(faults, generous, time)) new RandomFaults(Call(services), faults, time).Run(report);
            using (var services = Open(Path.Combine(folder, "own.db"))) Throughput.Run(report, "in the game's own process", Call(services));
            using (var server = new ServerProcess(folder, 0, "--requests", "1000000", "--accounts", "1000000"))
            {
                Network.Server = server.Address;
                Throughput.Run(report, "over the server", new HttpServices(server.Address).Call);
            }

            new StartToLogin(this, folder).Run(report);
        }
        finally
        {
            // Also runs when a check throws. The using blocks above have disposed their services
            // and the server by then.
            Directory.Delete(folder, recursive: true);
        }
    }

    internal static HostedServices Open(string file, TimeProvider? clock = null) =>
        new(file, Catalogues, clock);

    /// <summary>
    /// Turns the reply into the tuple that a ServiceCall returns. The services must stay open for
    /// as long as the delegate is used.
    /// </summary>
    internal static ServiceCall Call(HostedServices services) => (session, function, json) =>
    {
        var reply = services.Call(session, function, json);
        return (reply.Status, reply.Json);
    };

    /// <summary>Writes the game's tables with more play money.</summary>
    private static string WriteGenerousTables(string folder)
    {
        var tables = Directory.CreateDirectory(Path.Combine(folder, "catalogues")).FullName;
        foreach (var file in Directory.GetFiles(Catalogues)) File.Copy(file, Path.Combine(tables, Path.GetFileName(file)));
        var economy = Path.Combine(tables, "economy.json");
        var values = JsonNode.Parse(File.ReadAllText(economy))!;
        // The constant is in cents and the table in whole dollars, so 20,000 becomes 200. The
        // division drops a remainder, so keep the constant a multiple of 100.
        foreach (var amount in new[] { "Start", "Most" }) values["PlayMoneyUsd"]![amount] = GenerousPlayMoney / 100;
        File.WriteAllText(economy, values.ToJsonString());
        return tables;
    }

    public override void Help(string[] args)
    {
        // "live" needs two more arguments. Any other word leads to the login, with the folder as
        // the second argument, as StartToLogin passes it.
        if (args[0] == "live") Kills.Live(args[1], args[2]);
        else StartToLogin.LogIn(args[1]);
    }
}
