using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Core;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Race;

/// <summary>The race's short sounds.</summary>
public sealed partial class GameManager
{
    /// <summary>Metres at which a horn falls silent.</summary>
    private const float HornRange = 140;

    private SoundSource? m_Horns;

    public SoundSource? CrashSound { get; set; }

    public SoundSource? HitSound { get; set; }

    public SoundSource? HitBarrierSound { get; set; }

    public SoundSource? OverTookSound { get; set; }

    public SoundSource? NitroSoundStart { get; set; }

    /// <summary>Takes over from the start for as long as nitro burns.</summary>
    public SoundSource? NitroSoundLoop { get; set; }

    public void PlaySound(SoundSource? audioSource)
    {
        if (audioSource.Exists() && SettingsManager.Instance.SfxOn) audioSource.Play();
    }

    private void StopNitroSounds()
    {
        if (NitroSoundStart is { IsPlaying: true }) NitroSoundStart.Stop();
        if (NitroSoundLoop is { IsPlaying: true }) NitroSoundLoop.Stop();
    }

    /// <summary>Sounds a horn at a place on the road.</summary>
    public void HornIndependent(Vector3 position, int hornId)
    {
        if (!SettingsManager.Instance.SfxOn || HornRepository.Instance.GetHornInfo(hornId)?.HornAudio is not { } sound) return;
        m_Horns ??= new SceneObject("Horns", Object).Add<SoundSource>(source => source.Range = HornRange);
        m_Horns.Object.Position = position;
        m_Horns.PlayOnce(sound);
    }
}
