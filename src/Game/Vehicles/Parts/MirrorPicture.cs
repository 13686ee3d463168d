using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>The pictures in the mirrors of the player's car.</summary>
public static class MirrorPicture
{
    /// <summary>A sky over a dark road, for use outside of races.</summary>
    private static readonly Texture m_Dim = Texture.FromPixels("MirrorStill", 1, 4,
    [
        92, 104, 118, 255, 120, 128, 134, 255, 58, 60, 62, 255, 40, 41, 43, 255,
    ]);

    private static readonly Texture m_Road = new() { Name = "MirrorRoad", Repeats = false };
    private static Surroundings? m_Painted;

    static MirrorPicture() => HostReset.Register(() => Live = Create());

    /// <summary>The road behind, drawn by the mirror camera.</summary>
    public static RenderTexture Live { get; private set; } = Create();

    /// <summary>For mirrors that are switched off.</summary>
    public static Texture Still
    {
        get
        {
            if (!IRace.Current.Exists()) return m_Dim;
            Paint(Surroundings.Current);
            return m_Road;
        }
    }

    /// <summary>Updates the picture for switched-off mirrors with the present weather.</summary>
    public static void Paint(Surroundings air)
    {
        if (m_Painted != air) StillRoad.Paint(m_Road, m_Painted = air);
    }

    private static RenderTexture Create() => new(512, 128) { HoldsLight = true };
}
