using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>How much work the renderer puts into a picture.</summary>
public static class PictureQuality
{
    public const int Lowest = 0;

    public const int High = 3;

    static PictureQuality() => HostReset.Register(() => (Level, Rehearsed) = (High, null));

    /// <summary>
    /// Raised before a scene is first shown, once for each level that it may come to and last for its own: whoever changes
    /// materials with the quality does it now, so that the shaders for all of them are built in time.
    /// </summary>
    public static event Action<int>? Rehearsed;

    /// <summary>From 0, the plainest and fastest, to 3.</summary>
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
