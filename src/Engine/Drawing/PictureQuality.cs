using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>The quality of the rendering.</summary>
public static class PictureQuality
{
    public const int Lowest = 0;

    public const int High = 3;

    static PictureQuality() => HostReset.Register(() => Level = High);

    /// <summary>
    /// From 0, the simplest and fastest, to 3. Set it before a scene is first shown: each level has its own shaders, and building
    /// them later would interrupt the scene.
    /// </summary>
    public static int Level
    {
        get;
        set => field = Math.Clamp(value, Lowest, High);
    } = High;
}
