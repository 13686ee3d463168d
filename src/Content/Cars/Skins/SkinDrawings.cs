/*
 * Maps each skin's key to the method that draws it, and holds the mostly geometric skins. Each
 * method gets a canvas that starts out transparent and paints only what should hide the car's
 * paint. Bands across the roof are drawn once; flank patterns go through OnBothSides, and text is
 * written separately so that it isn't mirrored. Sizes are in metres, and shapes may run over the
 * canvas edge, where they are cut off.
 */
using Duneshift.Content.Modelling;
using SkiaSharp;
using static Duneshift.Content.Cars.Skins.SkinCanvas;
using static Duneshift.Content.Modelling.Pens;
using static System.MathF;

namespace Duneshift.Content.Cars.Skins;

/// <summary>How each skin is drawn.</summary>
internal static partial class SkinDrawings
{
    /// <summary>
    /// A new skin needs an entry here to be found. Keys are matched with exact case, and "none"
    /// draws nothing, which leaves the whole car in its paint.
    /// </summary>
    public static IReadOnlyDictionary<string, Action<SkinCanvas>> All { get; } = new Dictionary<string, Action<SkinCanvas>>
    {
        ["none"] = _ => { },
        ["centreline"] = Centreline,
        ["checkmate"] = Checkmate,
        ["sunburst"] = Sunburst,
        ["topo"] = ContourLines,
        ["number27"] = Number27,
        ["dustline"] = DustLine,
        ["expedition"] = Expedition,
        ["picnic"] = Picnic,
        ["confetti"] = Confetti,
        ["pinstripe"] = Pinstripe,
        ["embers"] = Embers,
        ["feather"] = Feathers,
        ["circuit"] = Circuit,
        ["halfday"] = HalfDay,
        ["endurance"] = Endurance,
        ["eclipse"] = Eclipse,
    };

    private static void Centreline(SkinCanvas skin)
    {
        using var white = Fill("#F4F3EE");
        // Deliberately uneven about the roof's middle: the broad stripe covers -0.3 to 0.04, and
        // the narrow one follows after a gap of 0.06.
        skin.Canvas.DrawRect(0, -0.3f, Length, 0.34f, white);
        skin.Canvas.DrawRect(0, 0.1f, Length, 0.05f, white);
    }

    private static void Checkmate(SkinCanvas skin)
    {
        const float square = 0.15f;
        using var black = Fill("#101113");
        using var white = Fill("#F2F1EC");
        // Column 17 would be the first with size 0, so the loop ends before it. Columns 0 to 3 are
        // clamped to full size, and column 16 still has squares of about 0.01.
        for (var column = 0; column < 17; column++)
        {
            // Squares shrink towards the doors until none are left.
            var size = square * Math.Clamp(1.3f - column / 13f, 0, 1);
            // Twelve rows of 0.15 either way reach exactly to HalfGirth. Negative sums of column
            // and row are fine, as only a remainder of 0 is tested.
            for (var row = -12; row <= 12; row++)
                skin.Canvas.DrawRect(
                    column * square + (square - size) / 2, row * square - size / 2, size, size, (column + row) % 2 == 0 ? black : white);
        }
    }

    private static void Sunburst(SkinCanvas skin)
    {
        const int rays = 54;
        string[] colors = ["#F3E7C9", "#D99A2B", "#B9502F"];
        skin.OnBothSides(() =>
        {
            skin.Canvas.Save();
            // The rays reach far past the middle of the roof and would spill onto the other half.
            // The clip is set within the mirrored pass, so it mirrors too, and Restore lifts it
            // again.
            skin.Canvas.ClipRect(new SKRect(0, 0, Length, HalfGirth));
            for (var ray = 0; ray < rays; ray++)
            {
                // Each ray fills 0.72 of its step, and paint shows in the rest. 54 is a multiple
                // of the three colors, so the last ray and the first differ.
                var (from, to) = (2.3f + ray * Tau / rays, 2.3f + (ray + 0.72f) * Tau / rays);
                using var paint = Fill(colors[ray % colors.Length]);
                using var path = new SKPathBuilder();
                path.MoveTo(3.75f, 1.5f);
                // A length of 6 is more than the 4.04 to the half's farthest corner, so the rays'
                // outer ends never show.
                path.LineTo(3.75f + Cos(from) * 6, 1.5f - Sin(from) * 6);
                path.LineTo(3.75f + Cos(to) * 6, 1.5f - Sin(to) * 6);
                path.Close();
                using var shape = path.Detach();
                skin.Canvas.DrawPath(shape, paint);
            }

            skin.Canvas.Restore();
        });
    }

    private static void ContourLines(SkinCanvas skin)
    {
        // Level lines of a few soft hills, found square by square.
        const int cells = 170;
        (float X, float Y, float Height, float Size)[] hills =
            [(3.2f, -0.4f, 1, 0.7f), (1.1f, 0.5f, 0.8f, 0.6f), (2, -1.3f, 0.7f, 0.8f), (3.9f, 1.1f, 0.75f, 0.6f), (0.4f, -1, 0.6f, 0.7f),
                (2.3f, 1.5f, 0.5f, 0.5f)];
        // Each hill is a bell that falls to about 0.37 of its height at a distance of Size. The
        // small wave added at the end keeps the lines from being plain rings.
        float Height(float x, float y) => hills.Sum(hill =>
            hill.Height * Exp(-((x - hill.X) * (x - hill.X) + (y - hill.Y) * (y - hill.Y)) / (hill.Size * hill.Size))) + 0.05f * Sin(x * 4) * Cos(y * 5);

        using var thin = Line("#F3EBD8", 0.006f, 200);
        using var thick = Line("#F3EBD8", 0.013f, 230);
        var (stepX, stepY) = (Length / cells, 2 * HalfGirth / cells);
        for (var level = 1; level < 16; level++)
        for (var i = 0; i < cells; i++)
        for (var j = 0; j < cells; j++)
        {
            var (x, y, limit) = (i * stepX, j * stepY - HalfGirth, level * 0.075f);
            // Forgotten for each square, so that lines never join points of different squares.
            SKPoint? first = null;
            // The four calls walk once round the square, each starting where the last one ended.
            // The height therefore crosses the level an even number of times, and points pair up
            // into lines.
            Cross(x, y, x + stepX, y);
            Cross(x + stepX, y, x + stepX, y + stepY);
            Cross(x + stepX, y + stepY, x, y + stepY);
            Cross(x, y + stepY, x, y);

            void Cross(float fromX, float fromY, float toX, float toY)
            {
                var (from, to) = (Height(fromX, fromY) - limit, Height(toX, toY) - limit);
                // Both ends on the same side of the level means no crossing. Passing this test
                // also means that from and to differ, so the division below can't be by zero.
                if (from < 0 == to < 0) return;
                // Assumes an even slope along the edge: with from at -0.02 and to at 0.06, the
                // crossing lies a quarter of the way along.
                var share = from / (from - to);
                var point = new SKPoint(fromX + (toX - fromX) * share, fromY + (toY - fromY) * share);
                // The first crossing is only remembered; the next one draws the line. Levels 5, 10
                // and 15 are thick.
                if (first is { } start) skin.Canvas.DrawLine(start, point, level % 5 == 0 ? thick : thin);
                first = point;
            }
        }

        using var summit = Fill("#D8352A");
        // Marks the first and highest of the hills, so its place must follow that entry.
        skin.Canvas.DrawCircle(3.2f, -0.4f, 0.05f, summit);
    }

    private static void Number27(SkinCanvas skin)
    {
        using var white = Fill("#F6F5F0");
        using var ink = Fill("#15171A");
        using var red = Fill("#C5352B");
        skin.OnBothSides(() =>
        {
            // The sills of small cars lie lower than 1.4.
            skin.Canvas.DrawRect(0.8f, 1.33f, 2.6f, 0.035f, white);
            skin.Canvas.DrawRect(0.8f, 1.375f, 2.6f, 0.018f, red);
            // Its lower edge at 1.38 overlaps the stripes, so it is drawn after them.
            skin.Canvas.DrawCircle(2.2f, 1.19f, 0.19f, white);
        });
        skin.Canvas.DrawCircle(3.7f, 0, 0.235f, white);
        skin.WriteOnFlanks("27", 2.2f, 1.19f, 0.18f, ink);
        skin.Write("27", 3.7f, 0, 0.225f, 270, ink);
    }

    private static void DustLine(SkinCanvas skin)
    {
        var dice = new Dice(3);
        skin.OnBothSides(() =>
        {
            using var dust = new SKPaint();
            // Clear down to y 1, then denser until 1.55; Clamp keeps the full strength from there
            // to the sills.
            using var shade = SKShader.CreateLinearGradient(
                new SKPoint(0, 1), new SKPoint(0, 1.55f), [SKColor.Parse("#00B79C72"), SKColor.Parse("#E8B79C72")], SKShaderTileMode.Clamp);
            dust.Shader = shade;
            skin.Canvas.DrawRect(0, 0.98f, Length, 0.9f, dust);
            for (var i = 0; i < 900; i++)
            {
                var height = dice.Next();
                using var speck = Fill(i % 3 == 0 ? "#8F764E" : "#C9B184", 150);
                // Squaring gathers the specks near the upper edge of the dust: a draw of 0.5 gives
                // 1.255 rather than 1.43.
                skin.Canvas.DrawCircle(dice.Next() * Length, 1.08f + height * height * 0.7f,
                    0.004f + 0.012f * dice.Next(), speck);
            }
        });
    }

    private static void Expedition(SkinCanvas skin)
    {
        using var cream = Fill("#E9DDBF");
        using var olive = Fill("#59603A");
        skin.Canvas.DrawRect(0, -Shoulder, Length, 2 * Shoulder, cream);
        // Starts where the cream ends and runs past the canvas edge, so no gap is left at the
        // sills.
        skin.OnBothSides(() => skin.Canvas.DrawRect(0, Shoulder, Length, 1, olive));
        using var paper = Fill("#D8C79C");
        using var way = Line("#B2402C", 0.012f);
        using var river = Line("#5C8FA3", 0.01f);
        skin.OnBothSides(() =>
        {
            // Between the rear wheel's arch and the tail.
            skin.Canvas.DrawRect(0.46f, 0.94f, 0.315f, 0.21f, paper);
            skin.Canvas.DrawLine(0.48f, 0.985f, 0.755f, 1.075f, river);
            SKPoint[] stops = [new(0.5f, 1.115f), new(0.56f, 1.045f), new(0.635f, 1.075f), new(0.685f, 0.985f), new(0.745f, 0.98f)];
            // Starts at 1 because each line joins a stop to the one before: five stops, four
            // lines.
            for (var i = 1; i < stops.Length; i++) skin.Canvas.DrawLine(stops[i - 1], stops[i], way);
        });
    }

    private static void Picnic(SkinCanvas skin)
    {
        const float band = 0.07f;
        using var white = Fill("#F7F3EA");
        using var red = Fill("#C8312C", 130);
        skin.Canvas.DrawRect(0, -Shoulder - 0.1f, Length, 2 * Shoulder + 0.2f, white);
        // The red is half transparent, so squares where both sets of bands cross come out darker,
        // as in woven cloth. The last band starts at 4.48 and is cut off at the nose.
        for (var x = 0f; x < Length; x += 2 * band) skin.Canvas.DrawRect(x, -Shoulder - 0.1f, band, 2 * Shoulder + 0.2f, red);
        // The bands start at the cloth's edge at -0.98; the last covers 0.84 to 0.91 and stays
        // within the white.
        for (var y = -Shoulder - 0.1f; y < Shoulder; y += 2 * band) skin.Canvas.DrawRect(0, y, Length, band, red);
    }

    private static void Pinstripe(SkinCanvas skin)
    {
        using var silver = Line("#C9CED3", 0.007f, 220);
        skin.OnBothSides(() =>
        {
            // Gives nine lines on each side, from 0.94 to 1.74.
            for (var y = Shoulder + 0.06f; y < HalfGirth; y += 0.1f) skin.Canvas.DrawLine(0.1f, y, Length - 0.15f, y, silver);
        });
    }
}
