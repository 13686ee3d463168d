using System.Diagnostics;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;

namespace Duneshift.Harness;

/// <summary>A whole game without a window, logged in on a real server. Its frames run in real time.</summary>
public class PacedGame
{
    private const int LongestWait = 120;

    private readonly UnseenWindow m_Window = new();
    private readonly Stopwatch m_Clock = Stopwatch.StartNew();
    private readonly double m_FramesPerSecond;
    private long m_Frames;

    /// <param name="server">The server's address.</param>
    /// <param name="secret">The key of the player's account.</param>
    /// <param name="speed">How many times faster than real time the game runs. The server uses its own clock.</param>
    /// <param name="rooms">Another port for the rooms than the server's own.</param>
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

    public bool IsMinimised { set => m_Window.IsMinimised = value; }

    /// <inheritdoc cref="UnseenWindow.IsCalledBack"/>
    public bool IsCalledBack => m_Window.IsCalledBack;

    /// <summary>Ends the game like a player who closes the window.</summary>
    public void Close() => UnseenWindow.Close();

    /// <summary>Called after every frame, or in its place while the game is paused in a minimised window.</summary>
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

            // As in a window, the game first catches up after a delay.
            var owed = m_Clock.Elapsed.TotalSeconds * m_FramesPerSecond - m_Frames;
            (Clock.Owed, Clock.KeepsUp) = (owed / 60, owed < 6);
            m_Window.Advance();
            m_Frames++;
            FramePassed?.Invoke();
        }
    }
}
