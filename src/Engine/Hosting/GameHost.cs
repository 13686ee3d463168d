using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Runs the game frame by frame. A frame is always 1/60 s and contains the physics steps of 1/50 s that fall into it. There is only
/// one host at a time in a process, and a new one resets all static state.
/// </summary>
public class GameHost
{
    /// <summary>
    /// A step and a frame coincide every tenth of a second. This tolerance keeps rounding errors from delaying the step.
    /// </summary>
    private const double Rounding = 1e-6;

    private const int MillisecondsBetweenSigns = 100;

    private static volatile int m_Signs;

    /// <summary>Seconds from the last physics step to the current frame.</summary>
    private double m_SinceStep;

    private bool m_Paused;

    public GameHost(int? seed = null)
    {
        HostReset.Run();
        (Quitting, IsMinimized, IsWanted, IsCalling, WantedSize, Quit, Resting) = (false, false, false, false, null, null, null);
        if (seed is { } number) Chance.Seed(number);
    }

    /// <summary>True once the program was asked to end.</summary>
    public static bool Quitting { get; private set; }

    /// <summary>Whether the window is minimised. A game that others share goes on even then.</summary>
    public static bool IsMinimized { get; private set; }

    /// <summary>Raised once before the program ends, as the last chance to save.</summary>
    public static event Action? Quit;

    /// <summary>Raised repeatedly while the window is minimised and no frames run.</summary>
    public static event Action? Resting;

    /// <summary>Changes with every sign of life. It stands still if the game hangs.</summary>
    internal static int Signs => m_Signs;

    /// <summary>Set to bring the window to the front.</summary>
    protected static bool IsWanted { get; set; }

    /// <summary>Set to make the window's button in the taskbar flash.</summary>
    protected static bool IsCalling { get; set; }

    /// <summary>Set to resize the window.</summary>
    protected static (int Width, int Height)? WantedSize { get; set; }

    public static void RequestQuit() => Quitting = true;

    /// <summary>Brings the window to the front. Can be called from any thread.</summary>
    public static void RequestWindow() => IsWanted = true;

    /// <summary>Makes the window's button in the taskbar flash until the player returns. Can be called from any thread.</summary>
    public static void RequestAttention() => IsCalling = true;

    /// <summary>Resizes the window with the next frame.</summary>
    public static void RequestSize(int width, int height) => WantedSize = (width, height);

    /// <summary>
    /// Called with every frame, while the game is minimised with every rest, and with every step of loading, which can take as long as
    /// hundreds of frames.
    /// </summary>
    internal static void GiveSign() => m_Signs++;

    /// <summary>
    /// Shows something that returns only when the player has answered. The game stands still meanwhile, but doesn't hang: a second
    /// start finds it, and opens no other one beside it.
    /// </summary>
    internal static void WaitForPlayer(Action show)
    {
        using var signs = new Timer(_ => GiveSign(), null, 0, MillisecondsBetweenSigns);
        show();
    }

    /// <summary>Tells all components that the window was minimised or restored.</summary>
    public static void Pause(bool isMinimized)
    {
        IsMinimized = isMinimized;
        Hooks.Pause(isMinimized);
    }

    /// <summary>Runs some frames.</summary>
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) RunFrame();
    }

    /// <summary>
    /// Runs frames until the condition is true. Returns false if it still isn't after the given number of frames.
    /// </summary>
    public bool StepUntil(Func<bool> condition, int mostFrames = 3600)
    {
        for (var i = 0; i < mostFrames; i++)
        {
            if (condition()) return true;
            RunFrame();
        }

        return condition();
    }

    /// <summary>Pauses the game while its window is minimised, unless it is shared with others. Returns whether it is paused now.</summary>
    /// <param name="passed">The seconds since the last call.</param>
    protected bool PauseWhile(bool isMinimized, double passed)
    {
        if ((isMinimized && !Clock.IsShared) != m_Paused)
        {
            m_Paused = Mixer.IsAway = !m_Paused;
            Pause(m_Paused);
        }

        IsMinimized = isMinimized;
        if (!m_Paused)
        {
            // A shared race begins there without the picture that its sounds wait for. On return, all of them would come at once.
            if (isMinimized) Mixer.AwaitsPicture = false;
            return false;
        }

        Clock.SkipReal(passed);
        Rest();
        return true;
    }

    protected static void Rest()
    {
        Guard.Tell("Resting", Resting);
        GiveSign();
    }

    protected static void EndProgram()
    {
        Guard.Tell("The end of the program", Quit);
        Quit = null;
        BackgroundFiles.Finish();
    }

    private void RunFrame()
    {
        Clock.BeginFrame();
        Motion.BeginFrame();
        Input.BeginFrame();
        Pointing.RunFrame();
        Focus.RunFrame();
        RunSteps();
        Hooks.RunFrame();
        Timers.RunFrame();
        Routines.RunFrame();
        Tweening.RunFrame();
        Hooks.RunLateFrame();
        Stage.Arrange();
        Focus.SettleSuggestion();
        SceneLoader.EndFrame();
        Mixer.EndFrame();
        GiveSign();
    }

    private void RunSteps()
    {
        m_SinceStep += Clock.ExactFrame * Clock.Scale;
        if (m_SinceStep >= Clock.ExactStep - Rounding) RoadPhysics.BeginStep();
        while (m_SinceStep >= Clock.ExactStep - Rounding)
        {
            m_SinceStep -= Clock.ExactStep;
            Clock.BeginStep(m_SinceStep);
            Hooks.RunStep();
            RoadPhysics.Step(Clock.StepLength);
            Routines.RunStep();
        }

        Clock.EndSteps();
        RoadPhysics.Show((float)Math.Clamp(m_SinceStep / Clock.ExactStep, 0, 1));
    }
}
