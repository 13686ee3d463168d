using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Configuration;

/// <summary>
/// How a collision shakes the cockpit: its impulse gives an offset in metres, to which the camera moves and from which it
/// returns.
/// </summary>
public sealed class CamShakeSettings
{
    public bool Active { get; set; } = true;

    public float MinImpulse { get; set; }

    public float MaxImpulse { get; set; } = 5000;

    public float MinAmplitude { get; set; }

    public float MaxAmplitude { get; set; } = 0.12f;

    public float GoDuration { get; set; } = 0.1f;

    public Ease GoEase { get; set; } = Ease.OutQuad;

    public float ReturnDuration { get; set; } = 0.3f;

    public Ease ReturnEase { get; set; } = Ease.InQuad;

    public float BarrierImpulseFactor { get; set; } = 0.1f;
}
