using Duneshift.Content.Modelling;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>Round lenses behind the covers of the headlamps, as large as a lamp's outline has room for.</summary>
internal static class LampLenses
{
    private const int Most = 3;
    private const float Largest = 0.056f;
    private const float Smallest = 0.009f;
    private const float Spacing = 0.012f;

    /// <summary>How far a lens stands behind the cover, which bends away from it.</summary>
    private const float Clearance = 0.009f;

    /// <param name="border">The width of the light along a lamp's edge, which lenses leave free.</param>
    public static void AddLampLenses(this MeshDraft draft, BodyShape shape, Bodywork body, float border)
    {
        var (places, radius) = Arrange(shape.HeadLamp, border);
        var lens = Make(radius);
        foreach (var place in places)
        {
            var at = OnNose(body, shape.HalfWidth, place);
            // Aims ahead as far as the cover allows.
            var axis = Vector3.Normalize(body.Normal(at) + new Vector3(0, 0, 0.25f));
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                var mirror = new Vector3(side, 1, 1);
                draft.Add(lens, Facing((at - axis * Clearance) * mirror, axis * mirror));
            }
        }
    }

    /// <summary>A row of equal lenses along the part of the lamp that is high enough for them.</summary>
    private static (Vector2[] Places, float Radius) Arrange((float X, float Y)[] corners, float border)
    {
        const float step = 0.004f;
        var outline = new Outline(0.012f, corners);
        var (low, high) = (corners.Min(corner => corner.Y), corners.Max(corner => corner.Y));
        var columns = new List<(Vector2 Place, float Room)>();
        for (var x = MathF.Max(0, corners.Min(corner => corner.X)); x < corners.Max(corner => corner.X); x += step)
            columns.Add(Enumerable.Range(0, (int)((high - low) / step))
                .Select(i => new Vector2(x, low + i * step))
                .Select(place => (place, -outline.Distance(place.X, place.Y) - border))
                .MaxBy(column => column.Item2));

        var radius = MathF.Min(Largest, columns.Max(column => column.Room) * 0.85f);
        if (radius < Smallest) return ([], 0);
        var wide = columns.Where(column => column.Room >= radius).ToArray();
        var length = wide[^1].Place.X - wide[0].Place.X;
        var gaps = Math.Min(Most - 1, (int)(length / (radius * 2 + Spacing)));
        var places = new Vector2[gaps + 1];
        for (var i = 0; i < places.Length; i++) places[i] = wide[(int)((wide.Length - 1) * (gaps == 0 ? 0.5f : i / (float)gaps))].Place;
        return (places, radius);
    }

    /// <summary>The point on the nose for a place in the outline of a lamp, which is measured around the corner.</summary>
    private static Vector3 OnNose(Bodywork body, float halfWidth, Vector2 place)
    {
        var (inner, outer) = (0f, halfWidth);
        for (var half = 0; half < 16; half++)
        {
            var middle = (inner + outer) / 2;
            if (middle + body.Front - body.OnNose(middle, place.Y).Z < place.X) inner = middle;
            else outer = middle;
        }

        return body.OnNose(inner, place.Y);
    }

    private static MeshDraft Make(float radius)
    {
        const int segments = 16;
        var lens = new MeshDraft();
        lens.Lathe(segments, (radius, -0.022f, Chrome), (radius, 0, Chrome), (radius * 0.88f, -0.001f, null));
        lens.Lathe(segments, (radius * 0.88f, -0.001f, Gloss), (radius * 0.76f, -0.014f, null));
        lens.Lathe(segments, (radius * 0.76f, -0.014f, Lens), (radius * 0.5f, -0.006f, Lens), (0.001f, -0.003f, null));
        return lens;
    }

    private static Matrix4x4 Facing(Vector3 place, Vector3 axis)
    {
        var across = Vector3.Normalize(Vector3.Cross(axis, Vector3.UnitY));
        var up = Vector3.Cross(across, axis);
        return new Matrix4x4(
            axis.X, axis.Y, axis.Z, 0, up.X, up.Y, up.Z, 0, across.X, across.Y, across.Z, 0, place.X, place.Y, place.Z, 1);
    }
}
