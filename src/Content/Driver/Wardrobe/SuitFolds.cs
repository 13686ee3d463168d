using Duneshift.Content.Driver.Figure;
using Duneshift.Content.Modelling;
using SkiaSharp;

namespace Duneshift.Content.Driver.Wardrobe;

/// <summary>Creases of the suit at places where the driver bends: soft ridges and hollows, different for each limb.</summary>
internal sealed class SuitFolds
{
    private readonly Dice m_Dice = new(31);

    public void Draw(SKCanvas canvas)
    {
        var sleeve = Flat(Bones.Wrist) - Flat(Bones.Shoulder);
        for (var half = 0; half < 2; half++)
        {
            Crease(canvas, Flat(Bones.Elbow), sleeve, 0.075f, 0.06f, 13);
            Crease(canvas, Flat(Bones.Wrist) - sleeve * 0.2f, sleeve, 0.05f, 0.05f, 8);
            Crease(canvas, new Vector2(0.150f, 1.33f), new Vector2(0.5f, 1), 0.06f, 0.06f, 7);
            Crease(canvas, new Vector2(0.070f, 1.09f), new Vector2(0.1f, 1), 0.035f, 0.11f, 8);
            Crease(canvas, new Vector2(0.095f, 0.87f), new Vector2(0.6f, 1), 0.07f, 0.08f, 8);
            Crease(canvas, Flat(Bones.Knee), new Vector2(0.05f, 1), 0.09f, 0.075f, 12);
            Crease(canvas, new Vector2(0.120f, 0.27f), new Vector2(0, 1), 0.06f, 0.065f, 10);
            canvas.Scale(-1, 1);
        }
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    /// <param name="canvas">In metres.</param>
    /// <param name="place">The middle of the creases.</param>
    /// <param name="limb">The direction of the limb that they cross.</param>
    /// <param name="length">How far they reach along it in each direction.</param>
    /// <param name="width">How far they reach across it in each direction.</param>
    /// <param name="count">Ridges and hollows together.</param>
    private void Crease(SKCanvas canvas, Vector2 place, Vector2 limb, float length, float width, int count)
    {
        var along = Vector2.Normalize(limb);
        var across = new Vector2(along.Y, -along.X);
        for (var i = 0; i < count; i++)
        {
            var middle = place + along * m_Dice.Range(-length, length);
            var (start, bend, end) = (Point(-m_Dice.Range(0.3f, 1)), Point(m_Dice.Range(-0.3f, 0.3f)), Point(m_Dice.Range(0.3f, 1)));
            using var builder = new SKPathBuilder();
            builder.MoveTo(start);
            builder.QuadTo(bend, end);
            using var path = builder.Detach();
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.004f);
            using var paint = Pens.Line(i % 2 == 0 ? "#ffffff" : "#000000", m_Dice.Range(0.004f, 0.010f), 190);
            paint.MaskFilter = soft;
            canvas.DrawPath(path, paint);

            SKPoint Point(float side)
            {
                var point = middle + across * (side * width) + along * m_Dice.Range(-0.015f, 0.015f);
                return new SKPoint(point.X, point.Y);
            }
        }
    }
}
