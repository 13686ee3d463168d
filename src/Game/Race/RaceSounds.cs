using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;
using Duneshift.Game.Core;
using Duneshift.Game.Customization;
using Duneshift.Game.Vehicles.Sounds;

namespace Duneshift.Game.Race;

/// <summary>The sounds of what happens in a race. How each car sounds is its own affair.</summary>
public sealed class RaceSounds(IRoutineOwner race)
{
    public const string Pack = "race";

    /// <summary>The game tells of a pass when the cars are level, which the recording reaches later.</summary>
    private const float PassDelay = 0.6f;

    /// <summary>The start of the burning sound takes this long.</summary>
    private const float NitroLoopDelay = 1.5f;

    /// <summary>Metres at which a horn falls silent.</summary>
    private const float HornRange = 140;

    private SoundSource? m_CrashSound;
    private SoundSource? m_HitSound;
    private SoundSource? m_HitBarrierSound;
    private SoundSource? m_OverTookSound;
    private SoundSource? m_NitroSoundStart;
    private SoundSource? m_NitroSoundLoop;
    private SoundSource? m_Horns;
    private DelayedCall? m_NitroLoopStart;

    public void Create(Scene scene)
    {
        var parent = scene.Add("Sounds");
        m_CrashSound = Add(parent, "Crash", coversBy: 12);
        m_HitSound = Add(parent, "Hit", coversBy: 6);
        m_HitBarrierSound = Add(parent, "Hit");
        m_OverTookSound = Add(parent, "PassFast");
        m_OverTookSound.Skip = PassDelay;
        m_NitroSoundStart = Add(parent, "NitroStart", coversBy: 3);
        m_NitroSoundLoop = Add(parent, "NitroLoop");
        m_NitroSoundLoop.Loops = true;
        m_Horns = new SceneObject("Horns", parent).Add<SoundSource>(source => source.Range = HornRange);
        scene.Add("DrivingNoise").Add<DrivingNoise>();
    }

    public void PlayCrash() => Play(m_CrashSound);

    public void PlayHit() => Play(m_HitSound);

    public void PlayBarrier() => Play(m_HitBarrierSound);

    public void PlayPass(bool isLeft)
    {
        if (m_OverTookSound != null) m_OverTookSound.Pan = isLeft ? -1 : 1;
        Play(m_OverTookSound);
    }

    /// <summary>Nitro burns: it lights once, and then sounds on until it is stopped.</summary>
    public void BurnNitro()
    {
        if (m_NitroSoundLoop is not { IsPlaying: false } loop || m_NitroLoopStart is { Pending: true }) return;
        if (!SettingsManager.Instance.SfxOn) return;
        Play(m_NitroSoundStart);
        m_NitroLoopStart = Timers.After(NitroLoopDelay, () => loop.Play(), race);
    }

    public void StopNitro()
    {
        m_NitroLoopStart?.Cancel();
        if (m_NitroSoundStart is { IsPlaying: true }) m_NitroSoundStart.Stop();
        if (m_NitroSoundLoop is { IsPlaying: true }) m_NitroSoundLoop.Stop();
    }

    /// <summary>Sounds a horn at a place on the road.</summary>
    public void PlayHorn(Vector3 position, int hornId)
    {
        if (m_Horns == null || !SettingsManager.Instance.SfxOn) return;
        if (HornRepository.Instance.GetHornInfo(hornId)?.HornAudio is not { } sound) return;
        m_Horns.Object.Position = position;
        m_Horns.PlayOnce(sound);
    }

    private static void Play(SoundSource? source)
    {
        if (source.Exists() && SettingsManager.Instance.SfxOn) source.Play();
    }

    /// <param name="coversBy">Decibels by which engine and road step back meanwhile.</param>
    private static SoundSource Add(SceneObject parent, string name, float coversBy = 0) =>
        new SceneObject(name, parent).Add<SoundSource>(source =>
        {
            source.Sound = PackLibrary.Load(Pack)?.Sound(name);
            if (coversBy > 0) (source.Covers, source.CoversBy) = (DrivingNoise.Group, coversBy);
        });
}
