using SkiaSharp;

namespace Duneshift.Engine.Interface;

internal static class RoundedPath
{
    /// <summary>Creates a polygon with rounded corners. The radius is smaller where a side is too short.</summary>
    public static SKPath Around(ReadOnlySpan<Vector2> corners, float radius)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = corners[i];
            var before = corners[(i + corners.Length - 1) % corners.Length] - corner;
            var after = corners[(i + 1) % corners.Length] - corner;
            var half = MathF.Acos(Math.Clamp(Vector2.Dot(Vector2.Normalize(before), Vector2.Normalize(after)), -1, 1)) / 2;
            var cut = MathF.Min(radius / MathF.Tan(half), MathF.Min(before.Length(), after.Length()) / 2);
            var start = corner + Vector2.Normalize(before) * cut;
            var end = corner + Vector2.Normalize(after) * cut;
            if (i == 0) path.MoveTo(start.X, start.Y);
            else path.LineTo(start.X, start.Y);
            if (radius > 0) path.ConicTo(new SKPoint(corner.X, corner.Y), new SKPoint(end.X, end.Y), MathF.Sin(half));
        }

        path.Close();
        return path.Detach();
    }
}
