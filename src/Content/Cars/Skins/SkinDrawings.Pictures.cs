/*
 * Draws the more pictorial skins straight onto the canvas, in metres, with x running from the tail
 * and y from the middle of the roof. Whatever is drawn later covers what came before, so
 * backgrounds come first and lettering last. Shapes that belong on both flanks go through
 * OnBothSides, which runs the same drawing twice, the second time mirrored. Where that drawing
 * throws dice, the second run continues the sequence, so the two sides differ in detail.
 */
using Duneshift.Content.Modelling;
using SkiaSharp;
using static Duneshift.Content.Cars.Skins.SkinCanvas;
using static Duneshift.Content.Modelling.Pens;
using static System.MathF;

namespace Duneshift.Content.Cars.Skins;

internal static partial class SkinDrawings
{
    private static void Confetti(SkinCanvas skin)
    {
        var dice = new Dice(7);
        string[] colors = ["#E2453C", "#F2B632", "#2FA39A", "#3D6FC4", "#F4F2EA"];
        // Raising the draw to a power crowds the pieces towards the tail: 0.5 lands at about 1.02
        // instead of 1.65.
        for (var i = 0; i < 1500; i++)
        {
            // Dense at the tail, none on the bonnet.
            var x = Pow(dice.Next(), 1.7f) * 3.3f;
            using var paint = Fill(colors[i % colors.Length]);
            skin.Canvas.Save();
            skin.Canvas.Translate(x, (dice.Next() * 2 - 1) * HalfGirth);
            skin.Canvas.RotateDegrees(dice.Next() * 180);
            // Centered on the origin, so that the piece turns about its own middle.
            skin.Canvas.DrawRoundRect(-0.035f, -0.008f, 0.07f, 0.016f, 0.006f, 0.006f, paint);
            skin.Canvas.Restore();
        }
    }

    private static void Embers(SkinCanvas skin)
    {
        using var night = new SKPaint();
        // Runs from the nose backwards: nearly black to x 2.94, dark red at 1.77, and clear from
        // 0.6 to the tail, where the paint shows. The first two digits of each color are its
        // opacity.
        using var glow = SKShader.CreateLinearGradient(
            new SKPoint(Length, 0), new SKPoint(0.6f, 0),
            [SKColor.Parse("#FF0C0B0B"), SKColor.Parse("#FF140C0A"), SKColor.Parse("#F07A1A0E"), SKColor.Parse("#00D2571A")],
            [0, 0.4f, 0.7f, 1], SKShaderTileMode.Clamp);
        night.Shader = glow;
        skin.Canvas.DrawRect(0, -HalfGirth, Length, 2 * HalfGirth, night);
        var dice = new Dice(11);
        string[] colors = ["#FF7A1F", "#FFB347", "#E8401A"];
        for (var i = 0; i < 1300; i++)
        {
            // The product of two draws gathers sparks near the tail; two draws of 0.5 give about
            // 1.26, and none passes 3.2.
            var x = 0.2f + Sqrt(dice.Next()) * dice.Next() * 3;
            // The sum must not pass 255, or the cast to a byte would wrap round to a faint spark.
            using var spark = Fill(colors[i % 3], (byte)(120 + dice.Below(136)));
            skin.Canvas.DrawOval(x, (dice.Next() * 2 - 1) * HalfGirth, 0.006f + 0.03f * dice.Next(), 0.005f, spark);
        }
    }

    private static void Feathers(SkinCanvas skin)
    {
        string[] colors = ["#5B4636", "#6E5B4B", "#4A4540", "#7C6C5C"];
        using var shaft = Line("#2C241D", 0.005f);
        using var tip = Fill("#D9CDB8");
        skin.OnBothSides(() =>
        {
            // Later rows lie over earlier ones, like tiles.
            for (var row = 0; row < 24; row++)
            for (var i = -1; i < 16; i++)
            {
                // Odd rows shift by half a feather's spacing. Starting at -1 lets feathers reach
                // across the middle of the roof, so the two halves meet without a gap.
                var (x, y) = (0.15f + row * 0.19f, i * 0.13f + (row % 2) * 0.065f);
                // Adding 4 keeps the index from going negative when row is 0 and i is -1.
                using var vane = Fill(colors[(row * 3 + i + 4) % 4]);
                skin.Canvas.DrawOval(x, y, 0.2f, 0.072f, tip);
                // Smaller than the tip and moved towards the nose, so that a pale rim of about
                // 0.03 stays visible at the rear.
                skin.Canvas.DrawOval(x + 0.022f, y, 0.19f, 0.066f, vane);
                skin.Canvas.DrawLine(x - 0.15f, y, x + 0.2f, y, shaft);
            }
        });
    }

    private static void Circuit(SkinCanvas skin)
    {
        var dice = new Dice(5);
        using var track = Line("#35D0C6", 0.012f);
        using var pad = Fill("#35D0C6");
        // Clear erases instead of painting, so the car's paint shows through the hole. It has to
        // come after the pad.
        using var hole = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
        skin.OnBothSides(() =>
        {
            for (var i = 0; i < 14; i++)
            {
                // From the charging flap straight, then slanted, then straight again. The outer ones turn first, so that none cross.
                var (x, y) = (1.05f, 0.95f + i * 0.026f);
                var target = -0.1f + i * 0.13f;
                var bend = 1.8f - 0.08f * Abs(i - 6.5f);
                // The slant runs as far along the car as across it, at 45 degrees. Track 0 bends
                // at 1.28, drops 1.05 to its target and is straight again from 2.33; the last part
                // is at least 0.2 long.
                var end = bend + Abs(target - y) + 0.2f + dice.Next() * 1.3f;
                skin.Canvas.DrawLine(x, y, bend, y, track);
                skin.Canvas.DrawLine(bend, y, bend + Abs(target - y), target, track);
                skin.Canvas.DrawLine(bend + Abs(target - y), target, end, target, track);
                skin.Canvas.DrawCircle(end, target, 0.024f, pad);
                skin.Canvas.DrawCircle(end, target, 0.01f, hole);
            }
        });
    }

    private static void HalfDay(SkinCanvas skin)
    {
        using var morning = new SKPaint();
        using var pale = SKShader.CreateLinearGradient(
            new SKPoint(0, -HalfGirth), new SKPoint(0, 0),
            [SKColor.Parse("#F4C9A8"), SKColor.Parse("#F3E3CF"), SKColor.Parse("#A9CDE0")], SKShaderTileMode.Clamp);
        morning.Shader = pale;
        // Covers only the left half, where y is negative; the night below takes the right.
        // OnBothSides would make both halves the same.
        skin.Canvas.DrawRect(0, -HalfGirth, Length, HalfGirth, morning);
        using var night = Fill("#0D1530");
        skin.Canvas.DrawRect(0, 0, Length, HalfGirth, night);
        var dice = new Dice(2);
        for (var i = 0; i < 700; i++)
        {
            using var star = Fill("#FFFDF0", (byte)(90 + dice.Below(166)));
            // The cube keeps most stars small: a draw of 0.5 adds only 0.0011 to the radius, a
            // draw of 1 adds 0.009.
            var size = dice.Next();
            skin.Canvas.DrawCircle(dice.Next() * Length, dice.Next() * HalfGirth,
                0.003f + 0.009f * size * size * size, star);
        }

        using var cloud = Fill("#FFFFFF", 120);
        for (var i = 0; i < 30; i++)
            skin.Canvas.DrawOval(dice.Next() * Length, -0.2f - dice.Next() * 1.3f, 0.3f, 0.03f, cloud);
    }

    private static void Endurance(SkinCanvas skin)
    {
        using var blue = Fill("#12255A");
        using var orange = Fill("#F07A1E");
        using var white = Fill("#F5F4EF");
        using var ink = Fill("#111318");
        skin.Canvas.DrawRect(0, -HalfGirth, Length, 2 * HalfGirth, blue);
        skin.Canvas.DrawRect(0, -0.16f, Length, 0.32f, orange);
        skin.OnBothSides(() =>
        {
            skin.Canvas.DrawRect(0, 1.36f, Length, 0.1f, orange);
            skin.Canvas.DrawRect(2, 1, 0.46f, 0.34f, white);
            // Thickest at x 3.3 and gone at 2.5, so it stops just short of the white number panel,
            // which ends at 2.46.
            using var dust = new SKPaint();
            using var shade = SKShader.CreateLinearGradient(
                new SKPoint(3.3f, 0), new SKPoint(2.5f, 0), [SKColor.Parse("#90302A24"), SKColor.Parse("#00302A24")], SKShaderTileMode.Clamp);
            dust.Shader = shade;
            skin.Canvas.DrawRect(2.5f, 1.2f, 0.8f, 0.6f, dust);
        });
        skin.Canvas.DrawRect(3.55f, -0.24f, 0.42f, 0.48f, white);
        // The center of the panel drawn above, so move both together. Lettering stays outside
        // OnBothSides, since mirrored digits could not be read.
        skin.WriteOnFlanks("8", 2.23f, 1.17f, 0.26f, ink);
        skin.Write("8", 3.76f, 0, 0.26f, 270, ink);
    }

    private static void Eclipse(SkinCanvas skin)
    {
        // The flattest car has no more than half a metre between shoulder and sill.
        const float height = 1.2f;
        const float radius = 0.22f;
        // Rays start here, leaving a ring of 0.04 between them and the black disc.
        const float corona = radius + 0.04f;
        using var black = Fill("#0B0B0D");
        using var gold = Line("#E0B04A", 0.014f);
        skin.OnBothSides(() =>
        {
            for (var flare = 0; flare < 22; flare++)
            {
                // 0.2856 is a full turn divided by 22, so a different number of flares needs a
                // different step.
                var (sin, cos) = SinCos(flare * 0.2856f);
                // The cubed cosine stretches the rays that point along the car: 0.92 for flare 0,
                // against 0.54 for the nearly upright flare 5. The remainder varies neighbours.
                var reach = 0.42f + 0.5f * Pow(Abs(cos), 3) + 0.06f * (flare % 3);
                using var ray = Line("#E0B04A", 0.008f, 190);
                skin.Canvas.DrawLine(2.2f + cos * corona, height + sin * corona, 2.2f + cos * reach * 1.6f, height + sin * reach, ray);
            }

            skin.Canvas.DrawCircle(2.2f, height, radius, black);
            skin.Canvas.DrawCircle(2.2f, height, radius + 0.005f, gold);
        });
    }
}
