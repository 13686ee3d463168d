using Duneshift.Content.Modelling;
using Duneshift.Content.Rooms;
using Duneshift.Engine.Drawing;
using SkiaSharp;
using static Duneshift.Content.Dealer.DealerFinishes;

namespace Duneshift.Content.Dealer;

/// <summary>The round stage in the floor, with a glowing joint around it.</summary>
internal static class Turntable
{
    private const float Radius = 2.9f;

    /// <summary>Half the side of the square of floor that the picture covers. Its edge stays clear, for it continues outwards.</summary>
    private const float Half = 3;

    public static Texture Marks { get; } = Paint();

    /// <summary>Maps x and z in metres to the picture: two factors, then two offsets.</summary>
    public static Vector4 MarksPlace { get; } = new(0.5f / Half, -0.5f / Half, 0.5f, 0.5f);

    public static void Add(RoomPart part)
    {
        part.Ring(new Vector3(0, 0.003f, 0), Vector3.UnitY, Radius, Radius + 0.085f, 96, Brass);
        part.Ring(new Vector3(0, 0.005f, 0), Vector3.UnitY, Radius + 0.03f, Radius + 0.055f, 96, WhiteLight);
    }

    private static Texture Paint()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(768, 768, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(bitmap.Width / (2 * Half));
        canvas.Translate(Half, Half);
        using (var disc = Pens.Fill("#5C5C60")) canvas.DrawCircle(0, 0, Radius, disc);
        using var groove = Pens.Band("#96928A", 0.012f);
        for (var radius = 0.5f; radius < Radius; radius += 0.48f) canvas.DrawCircle(0, 0, radius, groove);
        return Texture.FromPixels("Turntable", bitmap.Width, bitmap.Height, bitmap.Bytes);
    }
}
