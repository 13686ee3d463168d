using System.Diagnostics;
using System.Globalization;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;
using Duneshift.Game.Backend;
using Duneshift.Services;

namespace Duneshift.Benchmarks.Services;

/// <summary>The time from the program's start until the player is logged in.</summary>
internal sealed class StartToLogin(Benchmark benchmark, string folder)
{
    public void Run(Report report)
    {
        report.Title("From the program's start to logged in, with all data there");
        report.Figure("the first time", Measure(), "s", 2);
        report.Figure("every later time", Math.Min(Measure(), Measure()), "s", 1.5);
    }

    /// <summary>
    /// Starts the game in a separate process without a window, in real time and with the services on their own thread.
    /// </summary>
    public static void LogIn(string folder)
    {
        var host = new GameHost();
        DataFolder.Open(folder);
        var services = new Lazy<HostedServices>(() => ServicesBenchmark.Open(Path.Combine(folder, "services.db")));
        BackendClient.Connect((session, function, json) => ServicesBenchmark.Call(services.Value)(session, function, json));
        OnlineServicePF.LoginWithCustomId("the secret of this device");
        while (!OnlineServicePF.IsWelcomeDataReceived)
        {
            host.Step();
            Thread.Sleep(5);
        }

        var seconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        Console.WriteLine(seconds.ToString(CultureInfo.InvariantCulture));
    }

    private double Measure()
    {
        using var helper = HelperProcess.Start(benchmark, "login", folder);
        var lines = helper.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        helper.WaitForExit();
        return double.Parse(lines[^1], CultureInfo.InvariantCulture);
    }
}
