using System.Diagnostics;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Rendering;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Hosting;

/// <summary>Runs the game in a window: as many frames of 1/60 s as real time asks for, and a picture after them.</summary>
public class WindowHost : GameHost, IDisposable
{
    /// <summary>After a stall the game goes on from where it stood instead of rushing after the clock.</summary>
    private const int MostFramesAtOnce = 5;

    private readonly GameWindow m_Window;
    private readonly WindowInput m_Input;
    private readonly FramePainter m_Painter;
    private bool m_Paused;

    public WindowHost(WindowOptions options, int? seed = null) : base(seed)
    {
        m_Window = new GameWindow(options);
        m_Window.MeasureScreen();
        m_Input = new WindowInput(m_Window);
        m_Painter = new FramePainter(GameWindow.FunctionAddress);
    }

    /// <summary>Plays until the player leaves.</summary>
    public void Run()
    {
        var last = Stopwatch.GetTimestamp();
        var due = 0.0;
        while (!Quitting)
        {
            m_Input.Pump();
            var now = Stopwatch.GetTimestamp();
            var passed = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            if (PauseWhileMinimized(passed)) continue;

            due += passed;
            for (var i = 0; i < MostFramesAtOnce && due >= Clock.FrameLength; i++)
            {
                Step();
                due -= Clock.FrameLength;
            }

            due = Math.Min(due, Clock.FrameLength);
            Draw();
            DrawRate.Count(passed);
        }

        EndProgram();
    }

    /// <summary>Draws the game as it stands and shows it.</summary>
    public void Draw()
    {
        Paint();
        m_Window.Swap();
    }

    /// <summary>Draws the game as it stands and returns the picture: red, green, blue, alpha, top row first.</summary>
    public byte[] Photograph()
    {
        Paint();
        var pixels = m_Painter.ReadWindow();
        m_Window.Swap();
        return pixels;
    }

    public void Dispose()
    {
        m_Painter.Dispose();
        m_Window.Dispose();
        GC.SuppressFinalize(this);
    }

    private void Paint()
    {
        m_Window.MeasureScreen();
        m_Painter.Draw();
    }

    private bool PauseWhileMinimized(double passed)
    {
        if (m_Window.IsMinimized != m_Paused)
        {
            m_Paused = !m_Paused;
            Hooks.Pause(m_Paused);
        }

        if (!m_Paused) return false;
        Clock.SkipReal(passed);
        Thread.Sleep(50);
        return true;
    }
}
