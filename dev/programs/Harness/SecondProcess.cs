using System.Diagnostics;
using System.Reflection;
using System.Text.Json;
using Duneshift.Game.Backend;

namespace Duneshift.Harness;

/// <summary>A process can only have one game, so a second player is an explicit test that runs in a separate process.</summary>
public static class SecondProcess
{
    private const string ServerVariable = "DUNESHIFT_TEST_SERVER";
    private const string FriendVariable = "DUNESHIFT_TEST_FRIEND";
    private const string Mark = "REPORT ";

    /// <summary>The server's address, for the second process.</summary>
    public static Uri Server => new(Environment.GetEnvironmentVariable(ServerVariable)!);

    /// <summary>The id of the first process's player, if logged in; for the second process.</summary>
    public static string Friend => Environment.GetEnvironmentVariable(FriendVariable)!;

    public static Process Start(string test, Uri server)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(Assembly.GetEntryAssembly()!.Location);
        foreach (var word in (string[])["-explicit", "only", "-method", $"*.{test}"]) start.ArgumentList.Add(word);
        (start.Environment[ServerVariable], start.Environment[FriendVariable]) = ($"{server}", OnlineServicePF.PlayFabId);
        return Process.Start(start)!;
    }

    /// <summary>Sends a report to the first process; for the second one.</summary>
    public static void Report(object report) => Console.WriteLine(Mark + JsonSerializer.Serialize(report));

    /// <summary>Waits for the second process's next report, which must be a flat record.</summary>
    public static T ReadReport<T>(Process other)
    {
        while (other.StandardOutput.ReadLine() is { } line)
            if (line.IndexOf(Mark, StringComparison.Ordinal) is >= 0 and var mark)
                return JsonSerializer.Deserialize<T>(line[(mark + Mark.Length)..(line.IndexOf('}', mark) + 1)])!;
        throw new InvalidOperationException("The other player's game has ended");
    }
}
