namespace Duneshift.Content.Cars.Bodies;

/// <summary>
/// Lays one picture over a whole car, from tail to nose and from sill to sill across the roof. Above the shoulders it
/// falls from above, so that stripes run straight over bonnet, roof and boot; from there it hangs down the flanks.
/// </summary>
internal sealed class SkinLayout(Bodywork body)
{
    private const float Girth = 3.6f;

    public Vector2 At(Vector3 point)
    {
        var hanging = MathF.Max(0, body.Shoulder(point.Z) - point.Y);
        var across = point.X + MathF.CopySign(hanging, point.X);
        return new Vector2((point.Z - body.Rear) / (body.Front - body.Rear), 0.5f + across / Girth);
    }
}
