using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Vehicles;

/// <summary>Shakes the body and the driver's view, with speed and after hits.</summary>
public sealed partial class GameCar
{
    /// <summary>How much more the body shakes while it scrapes along the road's edge.</summary>
    private const float ScrapeFactor = 10;

    private Vector3 m_BodyRestPosition;
    private Vector3 m_ShakeOffset;
    private Sequence? m_ShakeTween;
    private float m_NoisePhase;

    /// <summary>Shakes the body by the impulse of a hit.</summary>
    public void MakeCamShake(Vector3 to, bool isBarrier)
    {
        var settings = Config.Instance.GetCamShakeSettings();
        if (!settings.Active) return;
        if (isBarrier) to *= settings.BarrierImpulseFactor;
        var offset = new Vector3(ShakeAmplitude(settings, to.X), 0, ShakeAmplitude(settings, to.Z));

        m_ShakeTween?.Kill();
        m_ShakeOffset = Vector3.Zero;
        m_ShakeTween = new Sequence()
            .Append(ShakeTo(offset, settings.GoDuration).With(settings.GoEase))
            .Append(ShakeTo(Vector3.Zero, settings.ReturnDuration).With(settings.ReturnEase));
    }

    private static float ShakeAmplitude(CamShakeSettings settings, float impulse)
    {
        var strength = Maths.InverseLerp(settings.MinImpulse, settings.MaxImpulse, MathF.Abs(impulse));
        return MathF.CopySign(Maths.Lerp(settings.MinAmplitude, settings.MaxAmplitude, strength), impulse);
    }

    private ValueTween<GameCar, Vector3> ShakeTo(Vector3 offset, float seconds) =>
        Tweening.To(this, static car => car.m_ShakeOffset, static (car, value) => car.m_ShakeOffset = value, offset, seconds);

    private void ShakeBody(VehicleControl drivetrain)
    {
        if (!drivetrain.Body.Exists()) return;
        var tremble = Config.Instance.GetCamNoiseActive() ? SpeedNoise() : 0;
        if (drivetrain.CollidingSideLimits) tremble *= ScrapeFactor;
        drivetrain.Body.LocalPosition = m_BodyRestPosition + m_ShakeOffset + new Vector3(tremble, 0, 0);
    }

    private float SpeedNoise()
    {
        var speed = ForwardSpeedKmh;
        var share = Maths.InverseLerp(0, 300, speed);
        var frequency = Maths.Lerp(5, 8, share);
        if (speed > 300) frequency = Maths.Lerp(frequency, 12, Maths.InverseLerp(300, 400, speed));
        m_NoisePhase += frequency * Clock.Delta * MathF.Tau;
        var offset = Maths.Lerp(0, 0.0005f, share) * MathF.Sin(m_NoisePhase);
        if (m_NoisePhase > MathF.Tau) m_NoisePhase -= MathF.Tau;
        return offset;
    }
}
