using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>The pictures in the mirrors of the player's car.</summary>
public static class MirrorPicture
{
    /// <summary>A dark room with a row of windows, too small to be sharp, for use outside of races.</summary>
    private static readonly Texture m_Dim = CreateRoom();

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

    private static Texture CreateRoom()
    {
        const int Width = 24;
        byte[][] rows = [[26, 27, 30], [34, 33, 33], [128, 120, 112], [120, 110, 98], [44, 41, 39], [34, 33, 33], [42, 41, 40], [28, 28, 29]];
        var pixels = new List<byte>();
        for (var row = 0; row < rows.Length; row++)
            for (var x = 0; x < Width; x++)
                // Every third column is the wall between two windows.
                pixels.AddRange([.. rows[row is 2 or 3 && x % 3 == 0 ? 1 : row], 255]);
        return Texture.FromPixels("MirrorStill", Width, rows.Length, [.. pixels]);
    }

    private static RenderTexture Create() => new(512, 128) { HoldsLight = true };
}
