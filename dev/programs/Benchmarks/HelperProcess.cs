using System.Diagnostics;

namespace Duneshift.Benchmarks;

/// <summary>Starts this program in another process, which may be killed at any time.</summary>
public static class HelperProcess
{
    public static Process Start(Benchmark benchmark, params string[] args)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        // If started with "dotnet NAME.dll", the process is dotnet itself.
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(HelperProcess).Assembly.Location);
        start.ArgumentList.Add("--help-with");
        start.ArgumentList.Add(benchmark.Name);
        foreach (var arg in args) start.ArgumentList.Add(arg);
        return Process.Start(start)!;
    }
}
