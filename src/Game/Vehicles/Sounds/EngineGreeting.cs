using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Sounds;

/// <summary>Lets a parked car start its engine, rev it twice and fall silent again.</summary>
public sealed class EngineGreeting : Component
{
    private const float Seconds = 3.4f;
    private const float FadeSeconds = 1;

    /// <summary>How far the throttle is open at some moments, in seconds.</summary>
    private static readonly (float Time, float Throttle)[] m_Throttle =
        [(0, 0), (0.1f, 0.35f), (0.3f, 0.1f), (0.6f, 0), (0.75f, 1), (1.15f, 0.9f), (1.35f, 0), (Seconds, 0)];

    private SoundSource m_Source = null!;
    private EngineSoundData m_Engine = null!;
    private float m_Age;
    private float m_Speed;

    /// <summary>Starts the engine, unless the car has none of the game's sounds or the player has switched them off.</summary>
    public static EngineGreeting? Of(GameCar car)
    {
        if (!SettingsManager.Instance.SfxOn || EngineLoops.Of(car) is not { } loops) return null;
        var greeting = new SceneObject("Greeting", car.Object).Add<EngineGreeting>();
        greeting.Begin(car.EngineSound, loops);
        return greeting;
    }

    /// <summary>Switches the engine off.</summary>
    public void Stop() => m_Age = MathF.Max(m_Age, Seconds - FadeSeconds / 4);

    protected override void OnFrame()
    {
        m_Age += Clock.RealDelta;
        if (m_Age >= Seconds)
        {
            m_Source.Stop();
            Object.Destroy();
            return;
        }

        var next = Array.FindIndex(m_Throttle, moment => moment.Time > m_Age);
        var (from, to) = (m_Throttle[next - 1], m_Throttle[next]);
        var throttle = Maths.Lerp(from.Throttle, to.Throttle, Maths.InverseLerp(from.Time, to.Time, m_Age));
        // It gains speed faster than it loses it.
        m_Speed += (throttle * 0.85f - m_Speed) * Clock.RealDelta * (throttle > m_Speed ? 6 : 2.5f);
        m_Source.Pitch = Maths.Lerp(m_Engine.idlePitch, m_Engine.maxPitch, m_Speed);
        var volume = Maths.Lerp(m_Engine.idleVolume, m_Engine.maxVolume, m_Speed) + throttle * m_Engine.throttleVolumeBoost;
        m_Source.Volume = volume * Maths.Clamp01((Seconds - m_Age) / FadeSeconds);
    }

    private void Begin(EngineSoundData engine, EngineLoops loops)
    {
        m_Engine = engine;
        m_Source = Object.Add<SoundSource>(source => (source.Volume, source.Pitch, source.Rise) = (engine.idleVolume, engine.idlePitch, 0.08f));
        (m_Source.Covers, m_Source.CoversBy) = (Music.Group, 8);
        m_Source.Generator = new EngineVoice(m_Source, engine, loops);
        m_Source.Play();
    }
}
