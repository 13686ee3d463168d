using System.Diagnostics;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Online;
using Duneshift.Game.Race;

namespace Duneshift.Server.Tests;

/// <summary>A whole game without a window, whose player races somebody on the server.</summary>
internal sealed class DuelPlayer
{
    private const int LongestWait = 120;

    private readonly GameHost m_Host = new();
    private readonly Stopwatch m_Clock = Stopwatch.StartNew();
    private readonly double m_FramesPerSecond;
    private long m_Frames;
    private double m_Match;

    /// <param name="server">Where the player logs in.</param>
    /// <param name="secret">Whose account it is.</param>
    /// <param name="speed">How many times faster than the clock the game runs.</param>
    public DuelPlayer(Uri server, string secret, int speed)
    {
        m_FramesPerSecond = 60 * speed;
        Network.Server = server;
        BackendClient.Connect(new HttpServices(server).Call, onOwnThread: true);
        OnlineServicePF.LoginWithCustomId(secret);
        WaitUntil(() => OnlineServicePF.IsWelcomeDataReceived);
        RaceScene.Register();
    }

    /// <summary>From the moment in which both knew of each other.</summary>
    public double SecondsToCountdown { get; private set; }

    /// <summary>Called after every frame.</summary>
    public Action? FramePassed { get; set; }

    /// <summary>Looks for somebody in the first bet room, and loads the race with them.</summary>
    public void Meet()
    {
        MultiplayerManager.FindGame1v1PlayfabMatchmaking(
            50, OnlineServicePF.MyElo, MultiplayerManager.GenerateRoomName(0), LongestWait, () => throw new TimeoutException("Nobody came"));
        WaitUntil(() => MultiplayerManager.IsOpponentConnected && MultiplayerManager.Opponent != null);
        m_Match = Clock.Real;
        // The garage shows both cars for so long.
        WaitUntil(() => Clock.Real > m_Match + Config.Instance.GetMatchLoadDelaySeconds());
        GameManager.GameMode = EnGameMode.Multi;
        GameManager.MapName = OnlineServicePF.Rooms.ROOMS[0].Maps[0];
        SceneLoader.Load(GameManager.RaceSceneName);
    }

    public void WaitForCountdown()
    {
        WaitUntil(() => GameManager.Instance is { CountdownStarted: true, OpponentCar: not null });
        SecondsToCountdown = Clock.Real - m_Match;
    }

    public void RaceAgain()
    {
        var last = GameManager.Instance;
        MultiplayerManager.RaceAgain();
        WaitUntil(() => GameManager.Instance != null && GameManager.Instance != last);
    }

    /// <summary>What the services say that the player has.</summary>
    public int CountCoins()
    {
        var answered = false;
        OnlineServicePF.GetUserInventory(() => answered = true);
        WaitUntil(() => answered);
        return OnlineServicePF.Coins;
    }

    public void WaitUntil(Func<bool> condition)
    {
        var patience = Stopwatch.StartNew();
        while (!condition())
        {
            if (patience.Elapsed.TotalSeconds > LongestWait) throw new TimeoutException("It did not come about");
            if (m_Clock.Elapsed.TotalSeconds * m_FramesPerSecond < m_Frames)
            {
                Thread.Sleep(1);
                continue;
            }

            m_Host.Step();
            m_Frames++;
            FramePassed?.Invoke();
        }
    }
}
