using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race.Interface;

/// <summary>The engine that is heard while the needle moves.</summary>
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

        m_EngineSound ??= Object.Add<SoundSource>(source =>
            (source.Sound, source.Loops, source.Volume) = (PackLibrary.Load("sounds/race")?.Sound("NitroLoop"), true, 0.4f));
        var target = Maths.Lerp(0.4f, 0.6f, value);
        var speed = target > m_EngineSound.Volume ? 48 : 16;
        m_EngineSound.Pitch = Maths.Lerp(0.25f, 1.5f, value);
        m_EngineSound.Volume = Maths.Lerp(m_EngineSound.Volume, target, speed * Clock.RealDelta);
        if (!m_EngineSound.IsPlaying) m_EngineSound.Play();
    }

    private void StopSounds() => m_EngineSound?.Stop();
}
