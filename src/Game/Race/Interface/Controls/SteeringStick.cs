using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>Steers by how far its knob is pushed aside.</summary>
public sealed class SteeringStick : SteeringGrip
{
    /// <summary>Units to either side of the middle at which the stick steers fully.</summary>
    private const float Reach = 280;

    private const float KnobWay = 460;

    public SteeringStick() : base(new TouchArea { Size = new Vector2(660, 220) })
    {
        (Anchor, Position, Size) = (Anchor.BottomLeft, new Vector2(330, 120), new Vector2(560, 92));
        Children = [new StickTrack { Anchor = Anchor.Fill }, Ground, Knob = new Knob()];
    }

    public Knob Knob { get; }

    protected override float Follow(Vector2 way)
    {
        var share = Maths.InverseLerp(-Reach, Reach, way.X);
        Knob.Position = new Vector2((share - 0.5f) * KnobWay, 0);
        return share;
    }

    protected override void Tint(Color color) => Knob.Color = color;

    protected override Tween SwingBack(float seconds) => Knob.MoveTo(Vector2.Zero, seconds).With(Ease.OutCirc);
}
