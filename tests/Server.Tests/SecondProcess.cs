using System.Diagnostics;
using Duneshift.Game.Backend;

namespace Duneshift.Server.Tests;

/// <summary>A process holds one game, so a second player is an explicit test that runs in a process of its own.</summary>
internal static class SecondProcess
{
    private const string ServerVariable = "DUNESHIFT_TEST_SERVER";
    private const string FriendVariable = "DUNESHIFT_TEST_FRIEND";

    /// <summary>For use in the second process.</summary>
    public static Uri Server => new(Environment.GetEnvironmentVariable(ServerVariable)!);

    /// <summary>The first process's player, if one is logged in there; for use in the second one.</summary>
    public static string Friend => Environment.GetEnvironmentVariable(FriendVariable)!;

    public static Process Start(string test, Uri server)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(SecondProcess).Assembly.Location);
        foreach (var word in (string[])["-explicit", "only", "-method", $"*.{test}"]) start.ArgumentList.Add(word);
        (start.Environment[ServerVariable], start.Environment[FriendVariable]) = ($"{server}", OnlineServicePF.PlayFabId);
        return Process.Start(start)!;
    }
}
