/*
 * Paints all wall prints into one square texture, once, when Picture is initialised. The board
 * takes the upper 660 rows and three posters stand side by side below it. Paint draws the board,
 * wears it down and then calls Hang for each poster, which sets up origin, clip, ground and rim
 * around the poster's own drawing. Board and Poster give the matching areas as shares of the
 * picture, so they must follow the same constants as the painting.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Content.Garage;

/// <summary>The prints on the walls: the board behind the garage's number, and three posters below it.</summary>
internal static class WallPrints
{
    /// <summary>
    /// The layout fills the square exactly: 660 + 4 + 360 rows, and 2 * 342 + 340 columns. Making
    /// any part larger pushes the posters over the edge.
    /// </summary>
    private const int Size = 1024;
    private const int BoardHeight = 660;
    private const int PosterWidth = 340;
    private const int PosterHeight = 360;
    private const string Ink = "#1C1E21";
    private const string Chalk = "#F7F5F2";

    /// <summary>
    /// Runs before Board has its value, so Paint may rely on constants only.
    /// </summary>
    public static Texture Picture { get; } = Paint();

    /// <summary>Parts of the picture: left, top, width and height.</summary>
    public static Vector4 Board { get; } = new(0, 0, 1, (float)BoardHeight / Size);

    /// <summary>
    /// Takes 0 to 2 and must use the same offsets as Hang. Poster 1 starts at 342 / 1024 = 0.334
    /// from the left and 664 / 1024 = 0.648 from the top.
    /// </summary>
    public static Vector4 Poster(int number) =>
        new Vector4(number * (PosterWidth + 2), BoardHeight + 4, PosterWidth, PosterHeight) / Size;

    private static Texture Paint()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColor.Parse(Ink));
        Fill(canvas, "#FF570E", "M0 470L1024 300V392L0 562Z");
        Fill(canvas, Chalk, "M0 574L1024 404V418L0 588Z");
        // Placed upright along the edge, the only place that isn't covered by the menus.
        canvas.Save();
        // Turns about the point where the text starts, so the word runs upwards from there.
        canvas.RotateDegrees(-90, 74, 430);
        Write(canvas, "GARAGE", 74, 430, 64, Chalk, SKTextAlign.Left);
        canvas.Restore();
        // After the stripes and the word, so that they get scratched, but before the posters,
        // which stay clean.
        Wear(canvas);
        Hang(canvas, 0, "#FFAA46", "#DC3C28", Dunes);
        Hang(canvas, 1, "#122C42", "#0A101C", OldTimer);
        Hang(canvas, 2, "#F0ECE2", "#E4DED0", LongRace);
        return Texture.FromPixels("Prints", Size, Size, bitmap.Bytes);
    }

    /// <summary>Scratches and stains from years of use.</summary>
    private static void Wear(SKCanvas canvas)
    {
        var dice = new Dice(3);
        for (var i = 0; i < 900; i++)
        {
            // Scratches have the color of the ground, so the paint seems to have come off. The
            // range fits into a byte.
            using var scratch = Pens.Fill(Ink, (byte)dice.Range(30, 120));
            canvas.DrawOval(dice.Range(0, Size), dice.Range(0, BoardHeight), dice.Range(0, 5), dice.Range(0, 1.6f), scratch);
        }
    }

    private static void Hang(SKCanvas canvas, int number, string top, string bottom, Action<SKCanvas> draw)
    {
        canvas.Save();
        canvas.Translate(number * (PosterWidth + 2), BoardHeight + 4);
        // Keeps drawings that reach over the edge out of the neighbouring posters. It also cuts
        // the outer part of the rim, which is drawn last to lie over the picture.
        canvas.ClipRect(new SKRect(0, 0, PosterWidth, PosterHeight));
        using var ground = new SKPaint();
        ground.Shader = SKShader.CreateLinearGradient(
            new SKPoint(0, 0), new SKPoint(0, PosterHeight), [SKColor.Parse(top), SKColor.Parse(bottom)], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, PosterWidth, PosterHeight, ground);
        draw(canvas);
        using var rim = Pens.Band(Chalk, 12);
        canvas.DrawRect(0, 0, PosterWidth, PosterHeight, rim);
        canvas.Restore();
    }

    /// <summary>
    /// Painted from back to front: sun, far dune, near dune, road and title.
    /// </summary>
    private static void Dunes(SKCanvas canvas)
    {
        using (var sun = Pens.Fill("#FFEBBE")) canvas.DrawCircle(170, 150, 70, sun);
        Fill(canvas, "#781E28", "M0 230C70 160 140 170 210 220S310 250 340 200V360H0Z");
        Fill(canvas, "#3C1222", "M0 300C90 230 180 250 340 290V360H0Z");
        Fill(canvas, Chalk, "M150 360L168 262L172 262L200 360Z");
        Write(canvas, "DUNE RUN", 170, 340, 42, Chalk);
    }

    private static void OldTimer(SKCanvas canvas)
    {
        // The outline is open at the bottom where the wheels go: the gap from 222 to 276 leaves 3
        // on either side of the wheel at 249 with its radius of 24.
        using var line = Pens.Line("#F0F0EB", 5);
        using var body = SKPath.ParseSvgPathData(
            "M30 210C40 180 90 172 120 168C150 130 200 128 236 164C280 168 308 180 312 206L306 220H276M222 220H118M64 220H34Z");
        canvas.DrawPath(body, line);
        canvas.DrawCircle(91, 220, 24, line);
        canvas.DrawCircle(249, 220, 24, line);
        Write(canvas, "CLASSICS", 170, 80, 44, "#FFC20B");
        Write(canvas, "1971", 170, 316, 52, "#F0F0EB");
    }

    /// <summary>
    /// Both stripes lean by 90 over a height of 230, so they stay parallel.
    /// </summary>
    private static void LongRace(SKCanvas canvas)
    {
        Fill(canvas, "#FF570E", "M60 290L150 60H240L150 290Z");
        Fill(canvas, "#16181C", "M170 290L260 60H300L210 290Z");
        Write(canvas, "24 H", 170, 338, 40, "#16181C");
    }

    private static void Fill(SKCanvas canvas, string color, string shape)
    {
        using var path = SKPath.ParseSvgPathData(shape);
        using var fill = Pens.Fill(color);
        canvas.DrawPath(path, fill);
    }

    /// <summary>
    /// With the default alignment x is the middle of the text, which is why posters pass 170, half
    /// their width. The baseline is at y.
    /// </summary>
    private static void Write(SKCanvas canvas, string text, float x, float y, float size, string color, SKTextAlign align = SKTextAlign.Center)
    {
        using var font = InterFont.Bold(size);
        font.SkewX = -0.16f;
        using var fill = Pens.Fill(color);
        canvas.DrawText(text, x, y, align, font, fill);
    }
}
