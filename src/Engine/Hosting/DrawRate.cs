namespace Duneshift.Engine.Hosting;

/// <summary>Counts the pictures shown to the player, and the time that they took.</summary>
public static class DrawRate
{
    static DrawRate() => HostReset.Register(() => (Pictures, Seconds) = (0, 0));

    public static long Pictures { get; private set; }

    /// <summary>Measured by the clock on the wall, however slowly the game runs.</summary>
    public static double Seconds { get; private set; }

    /// <summary>Another picture was shown, so long after the last one.</summary>
    public static void Count(double seconds)
    {
        Pictures++;
        Seconds += seconds;
    }
}
