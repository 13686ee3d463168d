using Duneshift.Content.Modelling;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>
/// Lays one picture over a whole car, from tail to nose and from sill to sill across the roof. Above the shoulders it
/// falls from above, so that stripes run straight over bonnet, roof and boot; from there it hangs down the flanks.
/// </summary>
internal sealed class SkinLayout(BodyShape shape, Bodywork body)
{
    private const float Girth = 3.6f;

    public Vector2 At(Vector3 point)
    {
        // Only flanks hang: over nose and tail stripes run on downwards.
        var beside = Blend.Step(0.55f, 0.9f, MathF.Abs(point.X) / shape.HalfWidth);
        var hanging = MathF.Max(0, body.Shoulder(point.Z) - point.Y) * beside;
        var across = point.X + MathF.CopySign(hanging, point.X);
        return new Vector2((point.Z - body.Rear) / (body.Front - body.Rear), 0.5f + across / Girth);
    }
}
