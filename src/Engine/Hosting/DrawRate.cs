namespace Duneshift.Engine.Hosting;

/// <summary>
/// Counts the pictures that were shown to the player, and the time between them. Leaves out those of a resting room: only a few of
/// them are drawn, and only in part, which says nothing about the speed.
/// </summary>
public static class DrawRate
{
    /// <summary>The pictures a second that a usual display shows.</summary>
    private const float Usual = 60;

    static DrawRate() => HostReset.Register(() => (Pictures, Seconds, Display) = (0, 0, 0));

    public static long Pictures { get; private set; }

    /// <summary>In real time, no matter how slowly the game runs.</summary>
    public static double Seconds { get; private set; }

    /// <summary>The most pictures a second that the display can show; 0 if the system doesn't know.</summary>
    public static float Display { get; set; }

    /// <summary>
    /// What a rate would be on a usual display. A slower one holds back even the fastest device; a faster one doesn't make others slow.
    /// </summary>
    public static float OnUsualDisplay(float rate) => Display is > 0 and < Usual ? rate * Usual / Display : rate;

    /// <summary>Counts a picture that was shown this many seconds after the last one.</summary>
    public static void Count(double seconds)
    {
        Pictures++;
        Seconds += seconds;
    }
}
