namespace Duneshift.Engine.Hosting;

/// <summary>
/// Counts the pictures that were shown to the player, and the time between them. Leaves out those of a resting room: only a few of
/// them are drawn, and only in part, which says nothing about the speed.
/// </summary>
public static class DrawRate
{
    static DrawRate() => HostReset.Register(() => (Pictures, Seconds) = (0, 0));

    public static long Pictures { get; private set; }

    /// <summary>In real time, no matter how slowly the game runs.</summary>
    public static double Seconds { get; private set; }

    /// <summary>Counts a picture that was shown this many seconds after the last one.</summary>
    public static void Count(double seconds)
    {
        Pictures++;
        Seconds += seconds;
    }
}
