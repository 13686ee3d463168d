using System.Diagnostics;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;

namespace Duneshift.Server.Tests;

/// <summary>
/// A whole game without a window, whose player has come home on a real server. A process holds one game, so the second one is
/// a test that runs in a process of its own.
/// </summary>
internal sealed class ServedGame
{
    private const string ServerVariable = "DUNESHIFT_TEST_SERVER";
    private const string FriendVariable = "DUNESHIFT_TEST_FRIEND";
    private const int LongestWait = 120;

    /// <summary>The server counts some seconds by its own clock, so games can't run much faster than it.</summary>
    private const int FramesPerSecond = 180;

    private readonly GameHost m_Host = new();
    private readonly Stopwatch m_Clock = Stopwatch.StartNew();
    private long m_Frames;

    public ServedGame(Uri server, string secret)
    {
        Network.Server = server;
        BackendClient.Connect(new HttpServices(server).Call, onOwnThread: true);
        OnlineServicePF.LoginWithCustomId(secret);
        WaitUntil(() => OnlineServicePF.IsWelcomeDataReceived);
        // Somebody who knows the garage, and has had today's gift.
        Registry.TutorialShown = Registry.SoftCarBuyClicked = true;
        OnlineServicePF.m_UserLandingDailyReward.claimedTime = OnlineServicePF.ServerTimeSecondsSinceEpoch;
        RaceScene.Register();
        GarageScene.Register();
        SceneLoader.Load(GarageScene.Name);
        WaitForGarage();
    }

    /// <summary>For use in the second process.</summary>
    public static Uri Server => new(Environment.GetEnvironmentVariable(ServerVariable)!);

    /// <summary>The first process's player; for use in the second one.</summary>
    public static string Friend => Environment.GetEnvironmentVariable(FriendVariable)!;

    /// <param name="test">The explicit test that is the second player.</param>
    public static Process StartSecond(string test, Uri server)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(ServedGame).Assembly.Location);
        foreach (var word in (string[])["-explicit", "only", "-method", $"*.{test}"]) start.ArgumentList.Add(word);
        (start.Environment[ServerVariable], start.Environment[FriendVariable]) = ($"{server}", OnlineServicePF.PlayFabId);
        return Process.Start(start)!;
    }

    public void WaitForGarage() => WaitUntil(() => GarageManager.Instance is { CurrentCar: not null });

    public void WaitUntil(Func<bool> condition)
    {
        var patience = Stopwatch.StartNew();
        while (!condition())
        {
            if (patience.Elapsed.TotalSeconds > LongestWait) throw new TimeoutException("It did not come about");
            if (m_Clock.Elapsed.TotalSeconds * FramesPerSecond < m_Frames)
            {
                Thread.Sleep(1);
                continue;
            }

            m_Host.Step();
            m_Frames++;
        }
    }
}
