/*
 * Packs the baked light of the visible faces into one texture, row by row, and tells where each
 * face went. The constructor does all the work and stores each position in the face's OnSheet,
 * which PlaceOf reads later. It has to run after the light is baked, since it copies scene.Light.
 */
using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Rooms;

/// <summary>The light on all flat faces side by side in one picture.</summary>
internal sealed class LightSheet
{
    private const int Width = 1024;

    private readonly int m_Height;

    public LightSheet(RoomDraft room, RoomScene scene)
    {
        // The first texels stay white, for shapes with light in their vertices.
        var (x, y, rowHeight) = (2, 0, 2);
        // Tallest first, so that faces in a row have similar heights and waste little space.
        var faces = room.Parts.Where(part => !part.IsUnseen).SelectMany(part => part.Faces).Where(face => face.Texels > 0)
            .OrderByDescending(face => face.Rows).ToList();
        foreach (var face in faces)
        {
            if (x + face.Columns > Width) (x, y, rowHeight) = (0, y + rowHeight, 0);
            face.OnSheet = (x, y);
            x += face.Columns;
            rowHeight = Math.Max(rowHeight, face.Rows);
        }

        m_Height = y + rowHeight;
        var pixels = new uint[Width * m_Height];
        // White points to the middle of this block of 2 by 2, so interpolation there meets only
        // white.
        pixels[0] = pixels[1] = pixels[Width] = pixels[Width + 1] = LightCode.One;
        foreach (var face in faces)
            for (var i = 0; i < face.Texels; i++)
                pixels[(face.OnSheet.Y + i / face.Columns) * Width + face.OnSheet.X + i % face.Columns] = LightCode.Of(scene.Light[face.First + i]);
        Picture = Texture.FromPixels($"{room.Name}_Light", Width, m_Height, MemoryMarshal.AsBytes<uint>(pixels).ToArray(), isColor: false);
    }

    public Texture Picture { get; }

    /// <summary>The texture coordinates for shapes with light in their vertices.</summary>
    public Vector2 White => new Vector2(1, 1) / new Vector2(Width, m_Height);

    /// <summary>
    /// Maps 0 and 1 to the centers of the first and last texel, so that filtering doesn't pick up a
    /// neighbouring face: 10 columns from x 100 span 100.5 to 109.5.
    /// </summary>
    public Vector2 PlaceOf(RoomFace face, float across, float up) =>
        new Vector2(face.OnSheet.X + 0.5f + across * (face.Columns - 1), face.OnSheet.Y + 0.5f + up * (face.Rows - 1))
            / new Vector2(Width, m_Height);
}
