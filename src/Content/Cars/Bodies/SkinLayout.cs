using Duneshift.Content.Modelling;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>
/// Maps one picture onto the whole car, from tail to nose and from sill to sill across the roof. Above the shoulders it is
/// projected from above, so that stripes run straight over bonnet, roof and boot; below them it continues down the sides.
/// </summary>
internal sealed class SkinLayout(BodyShape shape, Bodywork body)
{
    private const float Girth = 3.6f;

    public Vector2 At(Vector3 point)
    {
        // Only the sides: on nose and tail, stripes continue downwards, and patterns as if mirrored at the edge. They meet at the corners.
        var toEnd = MathF.Max(0, MathF.Min(point.Z - body.Rear, body.Front - point.Z));
        var toSide = MathF.Max(0, body.Width(point.Z, point.Y) - MathF.Abs(point.X));
        var beside = Blend.Step(0.3f, 0.8f, toEnd / (toEnd + toSide + 0.001f));
        var hanging = MathF.Max(0, body.Shoulder(point.Z) - point.Y) * beside;
        var across = point.X + MathF.CopySign(hanging, point.X);
        var along = Folded(point.Z - body.Rear, shape.TailHeight - point.Y, 1 - beside);
        along = body.Front - body.Rear - Folded(body.Front - body.Rear - along, shape.NoseHeight - point.Y, 1 - beside);
        return new Vector2(along / (body.Front - body.Rear), 0.5f + across / Girth);
    }

    /// <summary>The distance from an end of the car, for points on the upright surface there by how far they lie below its edge.</summary>
    private static float Folded(float toEnd, float below, float share) =>
        MathF.Abs(toEnd - MathF.Max(0, below) * share * Blend.Step(0.45f, 0.2f, toEnd));
}
