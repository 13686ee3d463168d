/*
 * Paints a pegboard with tools into a texture once, when Picture is initialised. Paint scales the
 * canvas so that all later numbers are metres from the top left corner, with y pointing down. It
 * draws the holes first, then the tools through Hang, and last the shelf with its boxes. Each tool
 * method draws around its own origin, and Hang moves that origin to the hook. Bar and Ring are the
 * shapes that nearly everything is made of.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using SkiaSharp;

namespace Duneshift.Content.Garage;

/// <summary>The tools above a workbench, each on its hook with a shadow behind it; 3.2 m wide and 1.2 m high.</summary>
internal static class ToolBoard
{
    private const float Width = 3.2f;
    private const float Height = 1.2f;

    private const string Metal = "#BCC0C6";
    private const string DarkMetal = "#60646A";
    private const string Black = "#1E2024";
    private const string Orange = "#FF570E";
    private const string Yellow = "#F0B41E";
    private const string Ash = "#B07842";

    public static Texture Picture { get; } = Paint();

    private static Texture Paint()
    {
        // The pixels must keep the ratio of Width to Height: 1024 / 3.2 and 384 / 1.2 both give
        // 320 per metre, so circles stay round.
        using var bitmap = new SKBitmap(new SKImageInfo(1024, 384, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColor.Parse("#34373C"));
        canvas.Scale(bitmap.Width / Width, bitmap.Height / Height);
        // Holes 0.04 apart fill the board exactly, 80 across and 30 down. Hole 81, for example, is
        // column 1 of row 1, at (0.06, 0.06).
        using (var hole = Pens.Fill("#26282C"))
            for (var i = 0; i < 80 * 30; i++) canvas.DrawCircle(0.02f + i % 80 * 0.04f, 0.02f + i / 80 * 0.04f, 0.0055f, hole);

        // The lambdas capture the loop's variable itself, which works because Hang calls them
        // before it returns.
        for (var i = 0; i < 10; i++) Hang(canvas, 0.14f + i * 0.085f, 0.13f, tool => Spanner(tool, 0.011f + 0.0013f * i, 0.16f + 0.032f * i));
        for (var i = 0; i < 7; i++) Hang(canvas, 1.08f + i * 0.075f, 0.12f, tool => Screwdriver(tool, (string[])[Orange, Yellow, "#288CAA"], i));
        Hang(canvas, 1.78f, 0.12f, tool => Hammer(tool, Ash, Metal, 0.065f));
        Hang(canvas, 1.96f, 0.12f, tool => Hammer(tool, Black, Orange, 0.05f));
        for (var i = 0; i < 3; i++) Hang(canvas, 2.14f + i * 0.12f, 0.14f, tool => Pliers(tool, i == 1 ? Orange : "#B41E1E"));
        Hang(canvas, 2.72f, 0.2f, tool => Ring(tool, "#DC781E", 0.105f, 0.03f));
        Hang(canvas, 3, 0.22f, tool => Ring(tool, Black, 0.11f, 0.024f));
        // The left edge moves out by half of what the width grows, so each piece stays centred on
        // its hook: the last goes from -0.0214 to 0.0214.
        for (var i = 0; i < 14; i++)
            Hang(canvas, 0.12f + i * 0.058f, 0.78f, tool => Bar(tool, Metal, -0.011f - 0.0008f * i, 0, 0.022f + 0.0016f * i, 0.045f + 0.004f * i));
        Hang(canvas, 1.78f, 0.74f, Drill);
        Hang(canvas, 2.15f, 0.72f, tool =>
        {
            Bar(tool, Yellow, -0.02f, -0.08f, 0.3f, 0.045f);
            Bar(tool, "#3C965A", -0.02f, 0, 0.34f, 0.05f);
        });
        Hang(canvas, 2.78f, 0.72f, tool =>
        {
            Bar(tool, Ash, -0.05f, -0.05f, 0.1f, 0.09f);
            Bar(tool, Metal, 0.05f, -0.045f, 0.32f, 0.07f);
        });

        // The shelf's top is at 1.02, where the boxes below end: 0.93 + 0.09.
        using (var shelf = Pens.Fill(Black)) canvas.DrawRect(0, 1.02f, Width, 0.03f, shelf);
        var dice = new Dice(5);
        for (var i = 0; i < 16; i++)
            Bar(canvas, dice.Pick<string>([Orange, "#3C4046", Yellow, "#C8CACD"]), 0.1f + i * 0.19f, 0.93f, 0.15f, 0.09f);
        return Texture.FromPixels("ToolBoard", bitmap.Width, bitmap.Height, bitmap.Bytes);
    }

    /// <summary>Draws a tool twice, the first time as its own shadow.</summary>
    private static void Hang(SKCanvas canvas, float x, float y, Action<SKCanvas> draw)
    {
        // SrcIn keeps the tool's outline but replaces its colors with one dark tone.
        using var shadow = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateBlendMode(new SKColor(18, 19, 22, 210), SKBlendMode.SrcIn),
            ImageFilter = SKImageFilter.CreateBlur(0.004f, 0.004f),
        };
        canvas.Save();
        canvas.Translate(x + 0.012f, y + 0.016f);
        // The layer collects the whole tool before the filters run, so overlapping pieces give one
        // even shadow. The first Restore draws the layer, the second undoes the moves.
        canvas.SaveLayer(shadow);
        draw(canvas);
        canvas.Restore();
        // Takes back the shadow's offset, so the tool itself hangs exactly at x and y.
        canvas.Translate(-0.012f, -0.016f);
        draw(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// Here x and y are the left and top edge, not the middle.
    /// </summary>
    private static void Bar(SKCanvas canvas, string color, float x, float y, float width, float height)
    {
        using var fill = Pens.Fill(color);
        canvas.DrawRoundRect(x, y, width, height, 0.005f, 0.005f, fill);
    }

    private static void Ring(SKCanvas canvas, string color, float radius, float width)
    {
        using var line = Pens.Band(color, width);
        canvas.DrawCircle(0, 0, radius, line);
    }

    /// <summary>
    /// All but the length follows from the width, so a larger spanner keeps its proportions. The
    /// ring surrounds the hook, and the arc at the far end covers 240 degrees, which leaves the jaw
    /// open.
    /// </summary>
    private static void Spanner(SKCanvas canvas, float width, float length)
    {
        Ring(canvas, Metal, width * 1.5f, width * 0.9f);
        Bar(canvas, Metal, -width / 2, width * 1.6f, width, length);
        using var jaw = Pens.Band(Metal, width * 0.9f);
        canvas.DrawArc(new SKRect(-width * 1.6f, length + width * 1.7f, width * 1.6f, length + width * 4.9f), 150, -240, false, jaw);
    }

    /// <summary>
    /// The number sets both color and blade: number 4 of three colors takes the second one and a
    /// blade of 0.18.
    /// </summary>
    private static void Screwdriver(SKCanvas canvas, string[] colors, int number)
    {
        Bar(canvas, colors[number % colors.Length], -0.016f, 0, 0.032f, 0.11f);
        Bar(canvas, Metal, -0.0045f, 0.11f, 0.009f, 0.1f + 0.02f * number);
    }

    /// <summary>
    /// The head comes second to cover the top of the handle, which it overlaps by 0.01. Its width
    /// is twice the given half.
    /// </summary>
    private static void Hammer(SKCanvas canvas, string handle, string head, float half)
    {
        Bar(canvas, handle, -0.014f, 0.03f, 0.028f, 0.34f);
        Bar(canvas, head, -half, -0.01f, half * 2, 0.05f);
    }

    /// <summary>
    /// The pieces overlap by 0.005 to 0.01, so no gap shows between grips, joint and jaws.
    /// </summary>
    private static void Pliers(SKCanvas canvas, string grip)
    {
        Bar(canvas, grip, -0.035f, 0.08f, 0.018f, 0.15f);
        Bar(canvas, grip, 0.017f, 0.08f, 0.018f, 0.15f);
        Bar(canvas, DarkMetal, -0.026f, 0.035f, 0.052f, 0.05f);
        Bar(canvas, Metal, -0.014f, -0.015f, 0.028f, 0.06f);
    }

    /// <summary>
    /// The body is drawn after the grip and hides its upper end; the metal piece starts right at
    /// the body's edge, at 0.09.
    /// </summary>
    private static void Drill(SKCanvas canvas)
    {
        Bar(canvas, Black, -0.055f, 0, 0.05f, 0.16f);
        Bar(canvas, Black, -0.075f, 0.15f, 0.09f, 0.05f);
        Bar(canvas, Orange, -0.1f, -0.06f, 0.19f, 0.085f);
        Bar(canvas, Metal, 0.09f, -0.035f, 0.06f, 0.028f);
    }
}
