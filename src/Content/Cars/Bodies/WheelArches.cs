/*
 * Closes the space between a wheel and the body, so that one can't look past the wheel into a
 * hollow car. For each axle, AddWheelArches samples the body's side along an arc, then joins
 * neighbouring points into a lip, a liner that runs in to an upright wall, and a fan that fills
 * this wall around the hub. The edge is computed once, for positive X, and mirrored for the other
 * side.
 */
using Duneshift.Content.Modelling;
using static Duneshift.Content.Cars.CarFinishes;
using static System.MathF;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>Closes the holes above the wheels: a lip in the body's color, then a black liner.</summary>
internal static class WheelArches
{
    private const float Lip = 0.022f;
    private const float BeyondHalf = 0.42f;

    /// <summary>Arches with fewer steps are only seen from afar, where a lip would be lost.</summary>
    private const int FewestStepsWithLip = 8;

    public static void AddWheelArches(this MeshDraft draft, BodyShape shape, Bodywork body, int steps)
    {
        var wall = shape.ArchDepth - 0.02f;
        var lip = steps < FewestStepsWithLip ? 0 : Lip;
        foreach (var axle in (ReadOnlySpan<float>)[body.FrontAxle, body.RearAxle])
        {
            // The rear axle is recognized by its negative Z.
            if (shape.CoversRearWheels && axle < 0) continue;
            var edge = new (Vector3 Outer, Vector3 Away, float InnerTop)[steps + 1];
            for (var i = 0; i <= steps; i++)
            {
                // The arc goes 0.42 radians below the horizontal at both ends, from front to back
                // over the top: with 12 steps, i = 6 gives PI / 2, the highest point.
                var (sin, cos) = SinCos(-BeyondHalf + (PI + 2 * BeyondHalf) * i / steps);
                var (y, z) = (MathF.Max(shape.WheelRadius + body.ArchRadius * sin, shape.Floor - 0.02f), axle + body.ArchRadius * cos);
                // The side is sampled no lower than 0.03 above the floor, and the point then gets
                // its own height back. InnerTop keeps the liner's inner end 0.03 below the body's
                // top, or it could show through.
                edge[i] = (
                    body.OnSide(z, MathF.Max(y, shape.Floor + 0.03f)) with { Y = y }, new Vector3(0, sin, cos),
                    MathF.Min(y, body.OnTop(wall, z).Y - 0.03f));
            }

            var hub = new Vector3(wall, shape.WheelRadius, axle);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                for (var i = 0; i < steps; i++)
                {
                    // Below the sill the body is black, and a bright end of the lip would hang there like a splinter.
                    var isBelow = MathF.Min(edge[i].Outer.Y, edge[i + 1].Outer.Y) < shape.Floor + 0.045f;
                    if (lip > 0) Strip(i, 0, lip, shape.HasCladding || isBelow ? Trim : Paint);
                    Strip(i, lip, float.MaxValue, Liner);
                    var inwards = new Vector3(side, 0, 0);
                    draft.Add(
                        new Vertex(Mirrored(hub), inwards), new Vertex(At(i, float.MaxValue), inwards),
                        new Vertex(At(i + 1, float.MaxValue), inwards), Liner);

                    void Strip(int step, float from, float to, Finish finish) => draft.Add(
                        new Vertex(At(step, from), -edge[step].Away), new Vertex(At(step + 1, from), -edge[step + 1].Away),
                        new Vertex(At(step + 1, to), -edge[step + 1].Away), new Vertex(At(step, to), -edge[step].Away), finish);

                    // A depth that would pass the wall stops there and takes the height InnerTop,
                    // so float.MaxValue means "up to the wall".
                    Vector3 At(int step, float depth) => Mirrored(edge[step].Outer.X - depth > wall
                        ? edge[step].Outer with { X = edge[step].Outer.X - depth }
                        : edge[step].Outer with { X = wall, Y = edge[step].InnerTop });

                    Vector3 Mirrored(Vector3 v) => v with { X = v.X * side };
                }
        }
    }
}
