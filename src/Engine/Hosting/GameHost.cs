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
/// Runs the game frame by frame. A frame always stands for 1/60 s and holds as many physics steps of 1/50 s as fall
/// into it. One host lives in a process at a time; a new one starts from a clean slate.
/// </summary>
public class GameHost
{
    /// <summary>Frames and steps meet every tenth of a second, whatever rounding makes of it.</summary>
    private const double Rounding = 1e-6;

    /// <summary>Seconds from the last physics step to the current frame.</summary>
    private double m_SinceStep;

    public GameHost(int? seed = null)
    {
        HostReset.Run();
        (Quitting, IsWanted, WantedSize, Quit, Resting) = (false, false, null, null, null);
        if (seed is { } number) Chance.Seed(number);
    }

    /// <summary>Set when the program is asked to end.</summary>
    public static bool Quitting { get; private set; }

    /// <summary>Raised once before the program ends; the last chance to save.</summary>
    public static event Action? Quit;

    /// <summary>Raised again and again while the window is minimised and no frames pass.</summary>
    public static event Action? Resting;

    /// <summary>Set when the window should come back before all others.</summary>
    protected static bool IsWanted { get; set; }

    /// <summary>Set when the window should get another size.</summary>
    protected static (int Width, int Height)? WantedSize { get; set; }

    public static void RequestQuit() => Quitting = true;

    /// <summary>Brings the window back to the player, from any thread.</summary>
    public static void RequestWindow() => IsWanted = true;

    /// <summary>Gives the window that size with the next frame.</summary>
    public static void RequestSize(int width, int height) => WantedSize = (width, height);

    /// <summary>Tells the game that its window was minimised, or is seen again.</summary>
    public static void Pause(bool isMinimized) => Hooks.Pause(isMinimized);

    /// <summary>Lets this many frames pass.</summary>
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) RunFrame();
    }

    /// <summary>Lets frames pass until the condition holds; false if it never did within the given number.</summary>
    public bool StepUntil(Func<bool> condition, int mostFrames = 3600)
    {
        for (var i = 0; i < mostFrames; i++)
        {
            if (condition()) return true;
            RunFrame();
        }

        return condition();
    }

    protected static void Rest() => Guard.Tell("Resting", Resting);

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
        SceneLoader.EndFrame();
        Mixer.EndFrame();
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
