using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Time;

/// <summary>
/// Game time and real time. Game time advances by exactly 1/60 s a frame, or not at all while the scale is 0. During a physics step
/// it is the time of that step, so that driving doesn't depend on how steps fall into frames.
/// </summary>
public static class Clock
{
    public const float FrameLength = 1f / 60f;

    public const float StepLength = 0.02f;

    /// <summary>In double precision: over hours, the rounding errors of the lengths above would add up.</summary>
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

    /// <summary>Real seconds per frame.</summary>
    public static float RealDelta => FrameLength;

    /// <summary>1 while the game runs, 0 while it is paused.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>
    /// True while the player plays with others: the game then never pauses, and catches up on every frame that it missed during a
    /// stall or in a minimised window.
    /// </summary>
    public static bool IsShared { get; set; }

    /// <summary>
    /// False while the player hasn't seen a new scene yet, or while the game catches up after a slow picture. Always true without a
    /// window.
    /// </summary>
    public static bool KeepsUp { get; set; } = true;

    /// <summary>Seconds that the game still has to catch up.</summary>
    public static double Owed { get; set; }

    public static int Frame { get; private set; }

    public static long Steps { get; private set; }

    internal static void BeginFrame()
    {
        Frame++;
        Real += ExactFrame;
        Now = m_FrameTime += ExactFrame * Scale;
    }

    /// <summary>Real time also passes while no frames run, for example in a minimised window.</summary>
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
