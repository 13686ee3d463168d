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
        // Only the sides: on nose and tail, stripes continue downwards.
        var beside = Blend.Step(0.55f, 0.9f, MathF.Abs(point.X) / shape.HalfWidth);
        var hanging = MathF.Max(0, body.Shoulder(point.Z) - point.Y) * beside;
        var across = point.X + MathF.CopySign(hanging, point.X);
        return new Vector2((point.Z - body.Rear) / (body.Front - body.Rear), 0.5f + across / Girth);
    }
}
