/*
 * Runs the measurements of the services one after the other in a temporary folder, with separate
 * database files for the random requests and the throughput in this process. Throughput is
 * measured twice through the same kind of delegate, once in this process and once over a server.
 * Help is the entry for the jobs of Kills and StartToLogin.
 */
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Server.Tests;
using Duneshift.Services;

namespace Duneshift.Benchmarks.Services;

/// <summary>The hosted services: nothing lost, nothing paid twice, and fast enough for many.</summary>
public sealed class ServicesBenchmark : Benchmark
{
    public override void Run(Report report)
    {
        var folder = Directory.CreateTempSubdirectory("duneshift-bench-").FullName;
        try
        {
            new Kills(this, folder).Run(report);
            using (var services = Open(Path.Combine(folder, "random.db"), new HurriedClock())) new RandomRequests(Call(services)).Run(report);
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
            // Each using has closed its services or server by now, so they hold no file in the
            // folder open.
            Directory.Delete(folder, recursive: true);
        }
    }

    internal static HostedServices Open(string file, TimeProvider? clock = null) =>
        new(file, Path.Combine(AppContext.BaseDirectory, "catalogues"), clock);

    internal static ServiceCall Call(HostedServices services) => (session, function, json) =>
    {
        var reply = services.Call(session, function, json);
        return (reply.Status, reply.Json);
    };

    public override void Help(string[] args)
    {
        // The word "live" needs two more arguments; any other first word needs one.
        if (args[0] == "live") Kills.Live(args[1], args[2]);
        else StartToLogin.LogIn(args[1]);
    }
}
