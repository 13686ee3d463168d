using Duneshift.Engine;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles.Sounds;

namespace Duneshift.Game.Race.Interface;

/// <summary>The player's own engine revs along with the needle.</summary>
public sealed partial class MultiplierPanel
{
    private SoundSource? m_EngineSound;

    /// <summary>Pitch follows the needle; the volume rises quickly and falls slowly.</summary>
    private void PlayEngine(float value)
    {
        if (!SettingsManager.Instance.SfxOn)
        {
            StopSounds();
            return;
        }

        m_EngineSound ??= CreateEngine();
        var target = Maths.Lerp(0.4f, 0.6f, value);
        var speed = target > m_EngineSound.Volume ? 48 : 16;
        m_EngineSound.Pitch = Maths.Lerp(0.25f, 1.5f, value);
        m_EngineSound.Volume = Maths.Lerp(m_EngineSound.Volume, target, speed * Clock.RealDelta);
        if (!m_EngineSound.IsPlaying) m_EngineSound.Play();
    }

    private SoundSource CreateEngine() => Object.Add<SoundSource>(source =>
    {
        source.Volume = 0.4f;
        // It stands and is only revved, so that even its lowest volume is some work.
        var data = new EngineSoundData { idleVolume = 0.3f, maxVolume = 0.3f, throttleVolumeBoost = 0.3f };
        if (GameManager.Instance?.UserCar is { } car && EngineLoops.Of(car) is { } loops) source.Generator = new EngineVoice(source, data, loops);
    });

    private void StopSounds() => m_EngineSound?.Stop();
}
