using System.Diagnostics;
using Duneshift.Game.Backend;
using Duneshift.Services;

namespace Duneshift.Benchmarks.Services;

/// <summary>The hosted services: nothing lost, nothing paid twice, and fast enough for many.</summary>
public sealed class ServicesBenchmark : Benchmark
{
    private const string Address = "http://127.0.0.1:5089";

    public override void Run(Report report)
    {
        var folder = Directory.CreateTempSubdirectory("duneshift-bench-").FullName;
        try
        {
            new Kills(this, folder).Run(report);
            using (var services = new HostedServices(Path.Combine(folder, "own.db"), Path.Combine(AppContext.BaseDirectory, "catalogues")))
            {
                ServiceCall call = (session, function, json) =>
                {
                    var reply = services.Call(session, function, json);
                    return (reply.Status, reply.Json);
                };
                new RandomRequests(call).Run(report);
                Throughput.Run(report, "in the game's own process", call);
            }

            WithServer(folder, call => Throughput.Run(report, "over the server", call));
            new StartToLogin(this, folder).Run(report);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    public override void Help(string[] args)
    {
        if (args[0] == "live") Kills.Live(args[1], args[2]);
        else StartToLogin.LogIn(args[1]);
    }

    private static void WithServer(string folder, Action<ServiceCall> measure)
    {
        var own = AppContext.BaseDirectory;
        var program = Path.Combine(own, "..", "..", "Server", new DirectoryInfo(own).Name, "Duneshift.Server.dll");
        var start = new ProcessStartInfo("dotnet", [program, "--data", folder, "--urls", Address]) { RedirectStandardOutput = true };
        using var server = Process.Start(start)!;
        try
        {
            // It says so when it is ready.
            server.StandardOutput.ReadLine();
            measure(new HttpServices(Address).Call);
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
        }
    }
}
