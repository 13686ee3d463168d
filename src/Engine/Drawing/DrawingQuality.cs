using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>How much a picture of the scene may cost.</summary>
public static class DrawingQuality
{
    public const int Lowest = 0;

    public const int Highest = 3;

    static DrawingQuality() => HostReset.Register(() => Level = Highest);

    public static int Level { get; set; } = Highest;
}
