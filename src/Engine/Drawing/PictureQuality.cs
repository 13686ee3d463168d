using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>The quality of the rendering.</summary>
public static class PictureQuality
{
    public const int Lowest = 0;

    public const int High = 3;

    static PictureQuality() => HostReset.Register(() => (Level, Rehearsed) = (High, null));

    /// <summary>
    /// Raised before a scene is first shown, once for each quality level that it may use, and last for the current one. Listeners
    /// that change materials with the quality must do it here, so that all shaders are built in time.
    /// </summary>
    public static event Action<int>? Rehearsed;

    /// <summary>From 0, the simplest and fastest, to 3.</summary>
    public static int Level
    {
        get;
        set => field = Math.Clamp(value, Lowest, High);
    } = High;

    internal static void Rehearse(int level)
    {
        Level = level;
        Rehearsed?.Invoke(level);
    }
}
