/*
 * Turns a material's color and pictures into linear color values for the light calculation. The
 * constructor reads the material once and fixes the average, while At works out one point from the
 * tint, the repeating picture and the marks on top. Both look up texels through Pixel.
 */
using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Rooms;

/// <summary>The color that a material reflects, or emits if it shines, including its pictures.</summary>
internal sealed class RoomColor
{
    private readonly Vector3 m_Color;
    private readonly Texture? m_Picture;
    private readonly Texture? m_Marks;
    private readonly Vector4 m_MarksPlace;

    public RoomColor(Material material)
    {
        var color = material.Color("Color", Vector4.One);
        m_Color = new Vector3(color.X, color.Y, color.Z);
        m_Picture = material.Texture("ColorMap");
        m_Marks = material.Texture("MarksMap");
        m_MarksPlace = material.Color("MarksPlace");
        Shines = RoomFinish.Shines(material);
        Average = m_Color;
        if (m_Picture == null) return;
        var sum = Vector3.Zero;
        const int looks = 24;
        // Looks at the middle of each cell of a 24 by 24 grid instead of at every texel; i = 25
        // gives column 1, row 1, so 1.5 / 24 = 0.0625 both ways.
        for (var i = 0; i < looks * looks; i++) sum += Pixel(m_Picture, new Vector2(i % looks + 0.5f, i / looks + 0.5f) / looks).Color;
        Average *= sum / (looks * looks);
    }

    public bool Shines { get; }

    public Vector3 Average { get; }

    /// <summary>Without any picture on it.</summary>
    public bool IsEven => m_Picture == null && m_Marks == null;

    public Vector3 At(Vector2 texture, Vector3 position)
    {
        var color = m_Picture == null ? m_Color : m_Color * Pixel(m_Picture, texture).Color;
        if (m_Marks == null) return color;
        // Marks lie by position in the room, not by the face's texture coordinates, so they run on
        // across neighbouring faces.
        var place = new Vector2(position.X * m_MarksPlace.X + m_MarksPlace.Z, position.Z * m_MarksPlace.Y + m_MarksPlace.W);
        var (mark, cover) = Pixel(m_Marks, Vector2.Clamp(place, Vector2.Zero, Vector2.One));
        return Vector3.Lerp(color, mark, cover);
    }

    private static (Vector3 Color, float Cover) Pixel(Texture picture, Vector2 place)
    {
        // Wraps the place so that the picture repeats, also below zero: -0.25 becomes 0.75.
        place -= new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y));
        var (x, y) = (Math.Min((int)(place.X * picture.Width), picture.Width - 1), Math.Min((int)(place.Y * picture.Height), picture.Height - 1));
        var pixel = picture.Pixels.AsSpan((y * picture.Width + x) * 4, 4);
        var color = new Vector3(pixel[0], pixel[1], pixel[2]) / 255;
        // The power makes stored values linear, so they can be averaged and multiplied by light:
        // 128 becomes about 0.22. Alpha stays as it is, since it is a share and not a color.
        return (new Vector3(MathF.Pow(color.X, 2.2f), MathF.Pow(color.Y, 2.2f), MathF.Pow(color.Z, 2.2f)), pixel[3] / 255f);
    }
}
