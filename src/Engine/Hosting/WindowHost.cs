using System.Diagnostics;
using System.Runtime.InteropServices;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Rendering;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Runs the game in a window: as many frames of 1/60 s as real time requires, and one picture per refresh of the display.
/// </summary>
public class WindowHost : GameHost, IDisposable
{
    /// <summary>
    /// Seconds. A picture never counts for more, because the first one at another quality has to build shaders, and that must not
    /// lower the quality again.
    /// </summary>
    private const double LongestPicture = 0.1;

    /// <summary>
    /// Half a second of frames between two pictures, so that even a computer that is too slow for the race still shows it.
    /// </summary>
    private const int MostFramesToCatchUp = 30;

    private readonly GameWindow m_Window;
    private readonly WindowInput m_Input;
    private readonly FramePainter m_Painter;
    private readonly Housekeeping m_Housekeeping;
    private readonly ManualResetEventSlim m_Saved = new();
    private readonly FramePacer m_Pacer = new();
    private long m_LastPicture = Stopwatch.GetTimestamp();

    /// <summary>Frames that still have to be run.</summary>
    private int m_Owed;
    private Scene? m_Seen;

    public WindowHost(WindowOptions options, int? seed = null) : base(seed)
    {
        m_Window = new GameWindow(options);
        m_Window.MeasureScreen();
        m_Input = new WindowInput(m_Window);
        m_Painter = new FramePainter(GameWindow.FunctionAddress, options.ExpectsCard);
        m_Housekeeping = new Housekeeping(m_Painter);
        SceneLoader.ShowLast = () =>
        {
            if (m_Seen != null && !m_Window.IsMinimized) Draw(isLast: true);
        };
    }

    /// <summary>Triangles of the last picture, including shadows and mirrors.</summary>
    public int Triangles => m_Painter.Triangles;

    /// <summary>True without a usable graphics card.</summary>
    public bool DrawsInSoftware => m_Painter.IsSoftware;

    /// <summary>The number of shaders built so far. Building one takes longer than a picture may.</summary>
    public int ShadersBuilt => m_Painter.ShadersBuilt;

    /// <summary>Runs the game until the player leaves.</summary>
    public void Run()
    {
        // Also save when the game is ended from a terminal or with the desktop session.
        using var interrupt = QuitOn(PosixSignal.SIGINT);
        using var end = QuitOn(PosixSignal.SIGTERM);
        using var hangUp = QuitOn(PosixSignal.SIGHUP);
        XServer.WhenLost(EndProgram);
        m_Window.Show();
        SoundDevice.Open();
        SoundDevice.WaitUntilOpen();
        var last = Stopwatch.GetTimestamp();
        while (!Quitting)
        {
            m_Input.Pump();
            SoundDevice.Watch();
            var now = Stopwatch.GetTimestamp();
            var passed = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            if (PauseWhileMinimized(passed)) continue;

            var frames = m_Pacer.Advance(passed);
            if (frames == 0 && !m_Window.IsSynced)
            {
                Thread.Sleep(1);
                continue;
            }

            Motion.Follows = m_Pacer.Share < 1;
            Advance(frames);
            if (SceneLoader.IsBeginning) last = Stopwatch.GetTimestamp();
            if (m_Window.IsMinimized || !Draw()) Thread.Sleep(4);
            else if (!m_Painter.Rests)
            {
                DrawRate.Display = m_Window.RefreshRate;
                DrawRate.Count(Math.Min(Stopwatch.GetElapsedTime(m_LastPicture).TotalSeconds, LongestPicture));
            }

            m_LastPicture = Stopwatch.GetTimestamp();
        }

        m_Window.KeepPlace();
        EndProgram();
        m_Saved.Set();
        SoundDevice.Close();
    }

    /// <summary>Draws the current state of the game and shows it.</summary>
    /// <returns>False if the window already shows it, or if a new scene has nothing to show yet.</returns>
    public bool Draw() => Draw(isLast: false);

    /// <summary>Resizes the window, in pixels. An off-screen window can't get larger than it was at first.</summary>
    public void Resize(int width, int height) => m_Window.Resize(width, height);

    /// <summary>Draws the current state of the game and returns the picture: red, green, blue and alpha, top row first.</summary>
    public byte[] Photograph()
    {
        m_Painter.ShowAgain();
        Paint(isHurried: false);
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

    /// <summary>Windows ends the program when the handler returns, and after five seconds in any case.</summary>
    private PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        RequestQuit();
        m_Saved.Wait(TimeSpan.FromSeconds(4));
    });

    /// <param name="isLast">True if another scene follows, into which this picture fades.</param>
    private bool Draw(bool isLast)
    {
        // Its cameras aren't in place yet, and the interface is still that of the previous scene.
        if (SceneLoader.IsBeginning) return false;
        if (Screen.HasPhotographers || isLast) m_Painter.ShowAgain();
        if (isLast) m_Painter.FinishFade();
        m_Housekeeping.BeginLoading();
        var hasDrawn = Paint(isHurried: true);
        m_Housekeeping.Tidy(hasDrawn);
        if (!hasDrawn) return false;
        if (Screen.HasPhotographers) Screen.ShowPhotographers(m_Painter.ReadWindow());
        if (isLast) m_Painter.KeepWindow();
        m_Window.Swap();
        DropEarlyPresses();
        return true;
    }

    private bool Paint(bool isHurried)
    {
        // The last frame has arranged the interface for the old size: bars that wait outside the window would flash up.
        if (m_Window.MeasureScreen()) Stage.Arrange();
        if (m_Window.WasUncovered) m_Painter.ShowAgain();
        m_Window.WasUncovered = false;
        Motion.Show((float)m_Pacer.Share);
        var hasDrawn = m_Painter.Draw(isHurried);
        Motion.Return();
        return hasDrawn;
    }

    /// <summary>The first picture of a scene can take seconds, and meanwhile impatient players press keys.</summary>
    private void DropEarlyPresses()
    {
        var newest = SceneLoader.AdditiveScenes is [.., var room] ? room : Scene.Current;
        if (m_Seen == newest) return;
        m_Seen = newest;
        m_Input.Pump();
        Input.DropPresses();
    }

    private void Advance(int frames)
    {
        m_Owed += frames;
        // The shared race may end while the game catches up.
        for (var i = 0; m_Owed > 0 && i < (Clock.IsShared ? MostFramesToCatchUp : FramePacer.MostFramesAtOnce); i++)
        {
            m_Owed--;
            Clock.Owed = m_Owed * Clock.ExactFrame;
            Clock.KeepsUp = m_Owed == 0 && (m_Painter.HasPrepared || m_Window.IsMinimized);
            Step();
            // The time that loading took isn't caught up, or the player would miss how the scene begins.
            if (SceneLoader.IsBeginning) m_Owed = 0;
        }

        if (!Clock.IsShared) m_Owed = 0;
    }

    private bool PauseWhileMinimized(double passed)
    {
        if (WantedSize is var (width, height))
        {
            WantedSize = null;
            Resize(width, height);
        }

        if (IsWanted)
        {
            IsWanted = false;
            m_Window.ComeForward();
        }

        if (IsCalling)
        {
            IsCalling = false;
            m_Window.Flash();
        }

        if (m_Window.NeedsTrial)
        {
            m_Painter.ShowAgain();
            // A scene that has nothing to show yet needs frames, and so mustn't rest.
            if (!Draw()) m_Window.AssumeSeen();
        }

        if (!PauseWhile(m_Window.IsMinimized, passed)) return false;
        m_LastPicture = Stopwatch.GetTimestamp();
        Thread.Sleep(50);
        return true;
    }
}
