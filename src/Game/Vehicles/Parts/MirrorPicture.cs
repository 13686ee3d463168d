using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>What the mirrors of the player's car show.</summary>
public static class MirrorPicture
{
    static MirrorPicture() => HostReset.Register(() => Live = Create());

    /// <summary>The road behind, drawn by the mirror camera.</summary>
    public static RenderTexture Live { get; private set; } = Create();

    /// <summary>A dim sky over a dark road, for mirrors that are switched off.</summary>
    public static Texture Still { get; } = Texture.FromPixels("MirrorStill", 1, 4,
    [
        92, 104, 118, 255, 120, 128, 134, 255, 58, 60, 62, 255, 40, 41, 43, 255,
    ]);

    /// <summary>How bright <see cref="Still"/> is at this time of day.</summary>
    public static float StillLight => RaceContext.DayStatus switch
    {
        DayStatus.Night => 0.06f,
        DayStatus.Evening => 0.4f,
        _ => 1,
    };

    private static RenderTexture Create() => new(512, 128) { HoldsLight = true };
}
