using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Configuration;

/// <summary>How a collision shakes the cockpit: an impulse is mapped to an offset in metres, which goes out and returns.</summary>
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
