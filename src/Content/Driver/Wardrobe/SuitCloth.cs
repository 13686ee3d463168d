using Duneshift.Content.Driver.Figure;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>
/// The cloth of a suit, painted as it is worn: places in metres, x to the right of whoever looks at the driver, y up from
/// the ground. What is painted appears on the front, the back or both; most shapes have their mirror image on the other side.
/// </summary>
internal sealed class SuitCloth : IDisposable
{
    private const int Size = 1024;

    private readonly SKBitmap m_Bitmap = new(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
    private readonly SKCanvas m_Canvas;

    public SuitCloth(string color)
    {
        m_Canvas = new SKCanvas(m_Bitmap);
        m_Canvas.Clear(SKColor.Parse(color));
    }

    /// <summary>Along the sleeve on the picture: where it starts and its way down.</summary>
    private static SKPoint SleeveStart { get; } = new(Bones.Shoulder.X, Bones.Shoulder.Y);

    private static SKPoint SleeveWay { get; } = Way(new(Bones.Wrist.X - Bones.Shoulder.X, Bones.Wrist.Y - Bones.Shoulder.Y));

    /// <summary>An area between corners, x and y in turn, on both halves of the body.</summary>
    public SuitCloth Area(string color, SuitSide side, params float[] corners) => Mirrored(side, canvas =>
    {
        using var paint = Pens.Fill(color);
        using var path = Path(corners, closed: true);
        canvas.DrawPath(path, paint);
    });

    public SuitCloth Line(string color, float width, SuitSide side, params float[] corners) => Mirrored(side, canvas =>
    {
        using var paint = Pens.Band(color, width);
        using var path = Path(corners, closed: false);
        canvas.DrawPath(path, paint);
    });

    /// <summary>Everything below the belt.</summary>
    public SuitCloth Trousers(string color) => Area(color, SuitSide.Both, 0, 1.035f, 0.3f, 1.035f, 0.3f, 0.2f, 0, 0.2f);

    /// <summary>A dark panel from the armpit down hides where front and back meet.</summary>
    public SuitCloth Flanks(string color, float width = 0.05f) => Area(color, SuitSide.Both,
        0.155f - width, 1.30f, 0.20f, 1.34f, 0.25f, 1.03f, 0.27f, 0.2f, 0.185f - width, 0.2f, 0.180f - width, 0.60f, 0.175f - width, 1.05f);

    public SuitCloth Shoulders(string color) => Area(color, SuitSide.Both, 0.06f, 1.55f, 0.10f, 1.39f, 0.17f, 1.33f, 0.30f, 1.36f, 0.24f, 1.50f);

    /// <summary>A band around both sleeves, from so many metres below the shoulder to so many.</summary>
    public SuitCloth SleeveBand(string color, float from, float to) => Mirrored(SuitSide.Both, canvas =>
    {
        using var paint = Pens.Band(color, to - from);
        var middle = SleeveStart + Scaled(SleeveWay, (from + to) / 2);
        var across = Scaled(new(-SleeveWay.Y, SleeveWay.X), 0.1f);
        canvas.DrawLine(middle - across, middle + across, paint);
    });

    /// <summary>A stripe down the outside of the sleeves.</summary>
    public SuitCloth SleeveStripe(string color, float width, float shift = 0.008f) => Mirrored(SuitSide.Both, canvas =>
    {
        using var paint = Pens.Band(color, width);
        var start = SleeveStart + Scaled(new(-SleeveWay.Y, SleeveWay.X), shift);
        canvas.DrawLine(start + Scaled(SleeveWay, -0.04f), start + Scaled(SleeveWay, 0.54f), paint);
    });

    public SuitCloth Cuffs(string color) => SleeveBand(color, 0.47f, 0.58f);

    public SuitCloth Belt(string color, string buckle) => Line(color, 0.040f, SuitSide.Both, 0, 1.035f, 0.3f, 1.035f)
        .Area(buckle, SuitSide.Front, 0, 1.054f, 0.026f, 1.054f, 0.026f, 1.016f, 0, 1.016f);

    public SuitCloth Boots(string color, string sole) => Area(color, SuitSide.Both, 0, 0.20f, 0.3f, 0.20f, 0.3f, 0, 0, 0)
        .Line(sole, 0.020f, SuitSide.Both, 0, 0.010f, 0.3f, 0.010f);

    public SuitCloth Collar(string color) => Area(color, SuitSide.Both, 0, 1.60f, 0.10f, 1.60f, 0.10f, 1.49f, 0, 1.49f);

    public SuitCloth Zip(string color) => Line("#66000000", 0.005f, SuitSide.Front, 0, 1.50f, 0, 1.06f).Line(color, 0.003f, SuitSide.Front, 0.004f, 1.50f, 0.004f, 1.06f);

    /// <summary>Lettering, its height and the middle of its foot in metres.</summary>
    public SuitCloth Text(string text, SuitSide side, float x, float y, float height, string color) => Once(side, canvas =>
    {
        // Letters are drawn a thousand times larger, since fonts of a few hundredths of a unit lose their shape.
        using var font = InterFont.Bold(height * 1380);
        (font.SkewX, font.Subpixel, font.Embolden) = (-0.16f, true, true);
        using var paint = Pens.Fill(color);
        canvas.Translate(x, y);
        canvas.Scale(0.001f, -0.001f);
        canvas.DrawText(text, 0, 0, SKTextAlign.Center, font, paint);
    });

    /// <summary>Anything else, in the same measures, once for each side.</summary>
    public SuitCloth Once(SuitSide side, Action<SKCanvas> draw)
    {
        foreach (var one in (SuitSide[])[SuitSide.Front, SuitSide.Back])
        {
            if (!side.HasFlag(one)) continue;
            m_Canvas.Save();
            var left = one == SuitSide.Front ? 0 : Size / 2f;
            m_Canvas.ClipRect(new SKRect(left, 0, left + Size / 2f, Size));
            m_Canvas.Translate(left + Size / 4f, Size);
            m_Canvas.Scale(Size / 2f / SuitCut.Extent, -Size / SuitCut.Extent);
            draw(m_Canvas);
            m_Canvas.Restore();
        }

        return this;
    }

    public Texture Finish(string name)
    {
        m_Canvas.Flush();
        return Texture.FromPixels(name, Size, Size, m_Bitmap.Bytes);
    }

    public void Dispose()
    {
        m_Canvas.Dispose();
        m_Bitmap.Dispose();
    }

    private SuitCloth Mirrored(SuitSide side, Action<SKCanvas> draw) => Once(side, canvas =>
    {
        draw(canvas);
        canvas.Scale(-1, 1);
        draw(canvas);
    });

    private static SKPath Path(float[] corners, bool closed)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(corners[0], corners[1]);
        for (var i = 2; i < corners.Length; i += 2) builder.LineTo(corners[i], corners[i + 1]);
        if (closed) builder.Close();
        return builder.Detach();
    }

    private static SKPoint Scaled(SKPoint way, float length) => new(way.X * length, way.Y * length);

    private static SKPoint Way(SKPoint way) => Scaled(way, 1 / way.Length);
}
