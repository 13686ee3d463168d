using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Time;

/// <summary>
/// The two clocks of the game. Game time advances by exactly 1/60 s a frame and stands still while the scale is 0;
/// real time always runs on. Inside a physics step game time is that of the step, so that driving never depends on how
/// steps fall into frames.
/// </summary>
public static class Clock
{
    public const float FrameLength = 1f / 60f;

    public const float StepLength = 0.02f;

    /// <summary>Summed up over hours, the rounded lengths would drift apart.</summary>
    internal const double ExactFrame = 1 / 60.0;

    internal const double ExactStep = 1 / 50.0;

    private static double m_FrameTime;
    private static bool m_InStep;

    static Clock() => HostReset.Register(() =>
    {
        m_FrameTime = 0;
        m_InStep = false;
        Now = 0;
        Real = 0;
        Frame = 0;
        Steps = 0;
        Scale = 1;
        IsShared = false;
        KeepsUp = true;
        Owed = 0;
    });

    /// <summary>Seconds of game time since the program started.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds of real time since the program started.</summary>
    public static double Real { get; private set; }

    /// <summary>Game seconds of the current frame, 1/60 or 0 while the game is paused, or of the physics step.</summary>
    public static float Delta => m_InStep ? StepLength : FrameLength * Scale;

    /// <summary>Real seconds that the current frame stands for.</summary>
    public static float RealDelta => FrameLength;

    /// <summary>1 while the game runs, 0 while it is paused.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>
    /// Somebody else's game runs beside this one: it never waits, and makes up every frame that it owes after a stall or in a
    /// minimised window.
    /// </summary>
    public static bool IsShared { get; set; }

    /// <summary>
    /// False while the player has yet to see a new scene, or the game makes up the time that a picture took. Without a window it
    /// always keeps up.
    /// </summary>
    public static bool KeepsUp { get; set; } = true;

    /// <summary>Seconds that the game has yet to make up: so far its clocks are behind those of others.</summary>
    public static double Owed { get; set; }

    /// <summary>Number of the current frame.</summary>
    public static int Frame { get; private set; }

    /// <summary>Number of physics steps made so far.</summary>
    public static long Steps { get; private set; }

    internal static void BeginFrame()
    {
        Frame++;
        Real += ExactFrame;
        Now = m_FrameTime += ExactFrame * Scale;
    }

    /// <summary>Real time also passes while no frames run, as in a minimised window.</summary>
    internal static void SkipReal(double seconds) => Real += seconds;

    /// <param name="ago">Seconds from the step to the current frame.</param>
    internal static void BeginStep(double ago)
    {
        Steps++;
        Now = m_FrameTime - ago;
        m_InStep = true;
    }

    internal static void EndSteps()
    {
        Now = m_FrameTime;
        m_InStep = false;
    }
}
