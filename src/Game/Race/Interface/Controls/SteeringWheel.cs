using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>Steers by the angle at which it is held.</summary>
public sealed class SteeringWheel : SteeringGrip
{
    /// <summary>Degrees to either side of its top at which the wheel steers fully.</summary>
    private const float Reach = 60;

    public SteeringWheel() : base(new TouchArea { Anchor = Anchor.Fill })
    {
        (Anchor, Size) = (Anchor.BottomLeft, new Vector2(360));
        Children = [Picture = new WheelPicture { Anchor = Anchor.Fill }, Ground];
    }

    public WheelPicture Picture { get; }

    protected override float Follow(Vector2 way)
    {
        // From the top, clockwise; what lies below is taken for the nearer side.
        var angle = 90 - MathF.Atan2(way.Y, way.X) * Maths.ToDegrees;
        if (angle is >= 180 and <= 270) angle -= 360;
        var share = Maths.InverseLerp(-Reach, Reach, angle);
        var turn = (share - 0.5f) * -2 * Reach;
        Picture.Rotation = Picture.Rotation with { Z = Maths.Lerp(Picture.Rotation.Z, turn, 0.2f) };
        return share;
    }

    protected override void Tint(Color color) => Picture.Color = color;

    protected override Tween SwingBack(float seconds) => Picture.TurnTo(Vector3.Zero, seconds).With(Ease.OutCirc);
}
