using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Vehicles.Sounds;

namespace Duneshift.Game.Vehicles.Remote;

/// <summary>The sound of the opponent's engine, from which the player can hear where it is and whether it gets nearer.</summary>
internal sealed class OpponentEngine : Component
{
    private const float Range = 90;
    private const float Loudness = 0.8f;

    /// <summary>The volume until the start, when the engine has nothing to pull.</summary>
    private const float RollingLoudness = 0.45f;

    /// <summary>In km/h. Before the start, the cars roll at almost this speed.</summary>
    private const float RollingKmh = 30;

    /// <summary>The speed in km/h from which the engine is at its full volume.</summary>
    private const float PullingKmh = 50;

    private const float IdleKmh = 10;
    private const float TopKmh = 250;
    private const float SpeedOfSound = 343;

    /// <summary>The sound from outside. The load follows the volume alone.</summary>
    private static readonly EngineSoundData m_Sound = new() { idleVolume = 0.4f, maxVolume = 0.4f, throttleVolumeBoost = 0.6f };

    private SoundSource? m_Source;

    /// <summary>The model whose engine it is.</summary>
    [NotTemplateData]
    public GameCar? Model { get; set; }

    protected override void OnStarted()
    {
        if (Model == null || EngineLoops.Of(Model) is not { } loops) return;
        m_Source = Object.Add<SoundSource>(source =>
        {
            source.Generator = new EngineVoice(source, m_Sound, loops);
            (source.Range, source.Fade, source.Group) = (Range, 0.8f, DrivingNoise.Group);
        });
    }

    protected override void OnFrame()
    {
        if (m_Source == null || IRace.Current is not { UserCar: { } player } race || Get<RemoteCar>() is not { } car) return;
        if (race.IsOver)
        {
            m_Source.Stop();
            return;
        }

        m_Source.Volume = SettingsManager.Instance.SfxOn
            ? Maths.Lerp(RollingLoudness, Loudness, Maths.InverseLerp(RollingKmh, PullingKmh, car.SpeedKmh))
            : 0;
        var towards = Object.Position - player.Position;
        var closing = (player.ForwardSpeedKmh / 3.6f - car.Speed) * towards.Z / MathF.Max(1, towards.Length());
        m_Source.Pitch = Maths.Lerp(m_Sound.idlePitch, m_Sound.maxPitch, Maths.InverseLerp(IdleKmh, TopKmh, car.SpeedKmh))
            * (1 + closing / SpeedOfSound);
        if (!m_Source.IsPlaying) m_Source.Play();
    }
}
