/*
 * Paints joints, oil, tyre tracks, slot corners with numbers, a yellow line and the driver's mat
 * into one transparent bitmap when the class is initialised. Paint scales the canvas so that Spill
 * and MarkSlot draw in metres, with the canvas's y standing for the room's z. Later strokes cover
 * earlier ones, so the order of calls decides what lies on top. Place repeats the canvas mapping
 * for the floor's material and has to change together with it.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Typography;
using SkiaSharp;

namespace Duneshift.Content.Garage;

/// <summary>Paint, joints and stains on the floor, seen from above.</summary>
internal static class FloorMarks
{
    private const float HalfSlotWidth = 1.28f;
    private const float HalfSlotLength = 2.62f;
    private const string Chalk = "#E8E4DA";
    private const string Orange = "#FF570E";

    public static Texture Picture { get; } = Paint();

    /// <summary>Maps x and z in metres to the picture: two factors, then two offsets.</summary>
    public static Vector4 Place { get; } = new(1 / (2 * GaragePlan.HalfWidth), -1 / (2 * GaragePlan.HalfDepth), 0.5f, 0.5f);

    private static Texture Paint()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(2048, 1400, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        // With the shift below, x = 6.6 lands at (6.6 + 12) * 2048 / 24 = pixel 1587, which is
        // Place's 0.775 of the width. The minus turns z round, so the wall at z = 8.2 is the top
        // row.
        canvas.Scale(bitmap.Width / (2 * GaragePlan.HalfWidth), -bitmap.Height / (2 * GaragePlan.HalfDepth));
        canvas.Translate(GaragePlan.HalfWidth, -GaragePlan.HalfDepth);

        using (var cut = Pens.Band("#141414", 0.014f, 170))
        {
            for (var x = -2; x <= 2; x++) canvas.DrawLine(x * 4, -GaragePlan.HalfDepth, x * 4, GaragePlan.HalfDepth, cut);
            for (var z = -1; z <= 1; z++) canvas.DrawLine(-GaragePlan.HalfWidth, z * 4.1f, GaragePlan.HalfWidth, z * 4.1f, cut);
        }

        // Comes before the paint, so that lines and numbers lie over oil and tracks.
        Spill(canvas);
        for (var slot = 0; slot < GaragePlan.Slots.Length; slot++) MarkSlot(canvas, slot);
        using (var way = Pens.Band("#FFC20B", 0.07f, 200)) canvas.DrawLine(-GaragePlan.HalfWidth, 6.1f, GaragePlan.HalfWidth, 6.1f, way);
        var driver = GaragePlan.Driver;
        using (var mat = Pens.Fill("#1E2024")) canvas.DrawRect(driver.X - 1.05f, driver.Z - 0.45f, 2.1f, 1.45f, mat);
        // Inset by 0.08 from the edges of the mat: 2.1 - 0.16 = 1.94 and 1.45 - 0.16 = 1.29.
        using (var rim = Pens.Band(Orange, 0.035f)) canvas.DrawRect(driver.X - 0.97f, driver.Z - 0.37f, 1.94f, 1.29f, rim);
        // Bytes copies the pixels out before the bitmap is disposed at the end of the method.
        return Texture.FromPixels("FloorMarks", bitmap.Width, bitmap.Height, bitmap.Bytes);
    }

    /// <summary>White corners around a car, and its number before the nose.</summary>
    private static void MarkSlot(SKCanvas canvas, int slot)
    {
        const float leg = 0.7f;
        canvas.Save();
        canvas.Translate(GaragePlan.Slots[slot].X, GaragePlan.Slots[slot].Z);
        // Positive degrees turn x towards z on the canvas, but z towards x in a rotation about the
        // y axis, hence the minus.
        canvas.RotateDegrees(-GaragePlan.CarTurn);
        using var line = Pens.Band(Chalk, 0.085f, 225);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
        foreach (var z in (ReadOnlySpan<float>)[-1, 1])
        {
            using var corner = new SKPathBuilder();
            // Starts 1.28 - 0.7 = 0.58 from the middle line, and ends 0.7 along the other side;
            // the signs x and z mirror the shape into the four corners.
            corner.MoveTo(x * (HalfSlotWidth - leg), z * HalfSlotLength);
            corner.LineTo(x * HalfSlotWidth, z * HalfSlotLength);
            corner.LineTo(x * HalfSlotWidth, z * (HalfSlotLength - leg));
            using var path = corner.Detach();
            canvas.DrawPath(path, line);
        }

        using var bar = Pens.Fill(Orange, 235);
        canvas.DrawRect(HalfSlotWidth - 0.64f, HalfSlotLength + 0.16f, 0.62f, 0.085f, bar);
        // Readable from in front of the car.
        canvas.Translate(HalfSlotWidth - 0.02f, HalfSlotLength + 0.8f);
        // For someone facing the nose, the car's positive x is on the left, so the text has to run
        // towards negative x. Without the flip the digits would be mirrored.
        canvas.Scale(-1, 1);
        using var font = InterFont.Bold(0.56f);
        font.SkewX = -0.16f;
        using var fill = Pens.Fill(Chalk, 235);
        // Counts from 1, so slot 0 is painted as 01; the fixed zero suits up to nine slots.
        using var outline = font.GetTextPath($"0{slot + 1}");
        canvas.DrawPath(outline, fill);
        canvas.Restore();
    }

    /// <summary>Oil that dripped, and the tracks of tyres into every slot.</summary>
    private static void Spill(SKCanvas canvas)
    {
        var dice = new Dice(9);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.05f);
        for (var i = 0; i < 26; i++)
        {
            using var oil = Pens.Fill("#100F0E", (byte)dice.Range(40, 120));
            oil.MaskFilter = soft;
            // Squaring favours small drops: a throw of 0.5 gives 0.05 + 0.16 * 0.25 = 0.09.
            var radius = 0.05f + 0.16f * MathF.Pow(dice.Next(), 2);
            canvas.DrawOval(dice.Range(-11, 11), dice.Range(-7.5f, 7.5f), radius, radius * 0.7f, oil);
        }

        using var tyre = Pens.Band("#0E0E0E", 0.2f, 46);
        tyre.MaskFilter = soft;
        foreach (var slot in GaragePlan.Slots)
        foreach (var side in (ReadOnlySpan<float>)[-0.78f, 0.78f])
        {
            var right = Vector3.Transform(Vector3.UnitX, GaragePlan.CarRotation);
            var ahead = Vector3.Transform(Vector3.UnitZ, GaragePlan.CarRotation);
            var start = slot + right * side;
            using var track = new SKPathBuilder();
            track.MoveTo(start.X, start.Z);
            // Leaves straight ahead of the car, then bends to a point 9 to the right and 4.2
            // towards the windows. For the slot at x = 6.6 that lies beyond the wall at 12, and
            // the edge of the bitmap cuts the track off.
            track.CubicTo(start.X + ahead.X * 3, start.Z + ahead.Z * 3, start.X + ahead.X * 4 + 2, start.Z + ahead.Z * 4 - 1, start.X + 9, start.Z - 4.2f);
            using var path = track.Detach();
            canvas.DrawPath(path, tyre);
        }
    }
}
