using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles;

/// <summary>Sparks fly where the car scrapes along the road's edge or has just touched something.</summary>
public sealed partial class GameCar
{
    /// <summary>Seconds in which the scraping fades after the car has left the edge.</summary>
    private const float ScrapeFade = 0.2f;

    /// <summary>How far to its side the scraping is heard.</summary>
    private const float ScrapePan = 0.5f;

    /// <summary>Degrees by which the sparks fly away from the car. Straight back, many would cross the cabin.</summary>
    private const float SparksAside = 50;

    private ParticleSource? m_SparksEffects;
    private SoundSource? m_SparksSound;
    private float m_SparksRate;
    private Quaternion m_SparksBack;

    private void CreateSparks()
    {
        if (ResourceManager.Instance.GameResources.CarSparksPrefab is not { } template) return;
        var sparks = template.Copy(Object);
        m_SparksEffects = sparks.GetBelow<ParticleSource>();
        m_SparksSound = sparks.GetBelow<SoundSource>();
        if (m_SparksEffects == null) return;
        (m_SparksRate, m_SparksBack) = (m_SparksEffects.Rate, m_SparksEffects.Object.LocalRotation);
        m_SparksEffects.Rate = 0;
    }

    private void SprayNoSparks()
    {
        if (m_SparksEffects.Exists()) m_SparksEffects.Rate = 0;
        if (m_SparksSound.Exists())
            m_SparksSound.Volume = SettingsManager.Instance.SfxOn ? MathF.Max(0, m_SparksSound.Volume - Clock.StepLength / ScrapeFade) : 0;
    }

    private void SpraySparks(VehicleControl drivetrain)
    {
        if (!m_SparksEffects.Exists()) return;
        var scrapes = drivetrain.CollidingSideLimits;
        if (!scrapes && CollisionJustOccured == 0) return;
        var strength = Maths.Clamp01(ForwardSpeedKmh / 50);
        var side = scrapes ? Position.X > 0 ? 1 : -1 : CollisionJustOccured;
        m_SparksEffects.Object.LocalPosition = new Vector3(0.85f * side, 0.57f, 1.78f);
        m_SparksEffects.Object.LocalRotation = Maths.Euler(0, -SparksAside * side, 0) * m_SparksBack;
        m_SparksEffects.Rate = strength * m_SparksRate;
        if (scrapes && m_SparksSound.Exists() && SettingsManager.Instance.SfxOn)
            (m_SparksSound.Volume, m_SparksSound.Pan) = (strength, ScrapePan * side);
    }
}
