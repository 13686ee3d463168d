/*
 * Builds a door grip as an open tube along the body's side and adds it to a draft for the chosen
 * sides. Corner takes positions and normals from At, which works out the right grip only; the left
 * one is its mirror image. GripAt shares Height with the tube, so its point stays on the grip.
 */
using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>A grip along the side whose ends merge into the body.</summary>
internal static class DoorHandle
{
    private const int Steps = 10;
    private const int Around = 8;

    /// <summary>The middle of the right grip.</summary>
    public static Vector3 GripAt(Bodywork body, float z) => body.OnSide(z, Height(body, z)) + new Vector3(0.02f, 0, 0);

    public static void AddHandle(this MeshDraft draft, Bodywork body, float z, Finish finish, Sides sides)
    {
        var height = Height(body, z);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            if (!sides.HasFlag(side < 0 ? Sides.Left : Sides.Right)) continue;
            for (var i = 0; i < Steps; i++)
            for (var j = 0; j < Around; j++)
                draft.Add(Corner(i, j), Corner(i, j + 1), Corner(i + 1, j + 1), Corner(i + 1, j), finish);

            Vertex Corner(int step, int segment)
            {
                // Steps are clamped because the tube stops at its ends; segments may leave their
                // range, as the angle just wraps.
                var along = At(Math.Min(Steps, step + 1), segment) - At(Math.Max(0, step - 1), segment);
                var around = At(step, segment + 1) - At(step, segment - 1);
                var normal = Vector3.Cross(along, around);
                var middle = (At(step, 0) + At(step, Around / 2)) / 2;
                if (Vector3.Dot(normal, At(step, segment) - middle) < 0) normal = -normal;
                var flip = new Vector3(side, 1, 1);
                return new Vertex(At(step, segment) * flip, Vector3.Normalize(normal + new Vector3(1e-7f, 0, 0)) * flip);
            }
        }

        Vector3 At(int step, int segment)
        {
            var share = -1 + 2f * step / Steps;
            var end = Sqrt(MathF.Max(0, 1 - Pow(Abs(share), 5)));
            var (sin, cos) = SinCos(segment * Tau / Around);
            var y = height + sin * 0.0155f * (0.15f + 0.85f * end);
            var place = z + 0.105f * share;
            // Halfway along, the centre lies 0.017 outside the side with a half depth of 0.0125,
            // which leaves a gap of 0.0045. At the ends these are -0.004 and about 0.003, so the
            // open ends sink in.
            return new Vector3(
                body.Width(place, y) + 0.021f * (1 - Pow(share, 4)) + cos * 0.0125f * (0.25f + 0.75f * end) - 0.004f, y, place);
        }
    }

    private static float Height(Bodywork body, float z) => body.Shoulder(z) - 0.055f;
}
