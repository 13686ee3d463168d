using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>How much work the renderer puts into a picture.</summary>
public static class PictureQuality
{
    public const int Lowest = 0;

    public const int High = 3;

    static PictureQuality() => HostReset.Register(() => Level = High);

    /// <summary>From 0, the plainest and fastest, to 3.</summary>
    public static int Level
    {
        get;
        set => field = Math.Clamp(value, Lowest, High);
    } = High;
}
