using System.Diagnostics;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;

namespace Duneshift.Harness;

/// <summary>A whole game without a window, whose player is logged in on a real server. Its frames keep to the clock.</summary>
public class PacedGame
{
    private const int LongestWait = 120;

    private readonly GameHost m_Host = new();
    private readonly Stopwatch m_Clock = Stopwatch.StartNew();
    private readonly double m_FramesPerSecond;
    private long m_Frames;

    /// <param name="server">Where the player logs in.</param>
    /// <param name="secret">Whose account it is.</param>
    /// <param name="speed">How many times faster than the clock the game runs. The server counts some seconds by its own.</param>
    /// <param name="rooms">The port of another way to the rooms than the server's own.</param>
    protected PacedGame(Uri server, string secret, int speed, int? rooms = null)
    {
        m_FramesPerSecond = 60 * speed;
        Network.Server = server;
        var services = new HttpServices(server);
        BackendClient.Connect((session, function, json) =>
        {
            var (status, reply) = services.Call(session, function, json);
            return (status, rooms == null ? reply : reply.Replace($"\"Port\":{server.Port}", $"\"Port\":{rooms}", StringComparison.Ordinal));
        });
        OnlineServicePF.LoginWithCustomId(secret);
        WaitUntil(() => OnlineServicePF.IsWelcomeDataReceived);
        RaceScene.Register();
    }

    /// <summary>Called after every frame.</summary>
    public Action? FramePassed { get; set; }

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

            // As in a window: what a stall has cost is made up before anything else.
            var owed = m_Clock.Elapsed.TotalSeconds * m_FramesPerSecond - m_Frames;
            (Clock.Owed, Clock.KeepsUp) = (owed / 60, owed < 6);
            m_Host.Step();
            m_Frames++;
            FramePassed?.Invoke();
        }
    }
}
