using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Core.Devices;

/// <summary>Plays the menus' sounds, also while the game is paused, unless the player switched effects off.</summary>
public sealed class SoundManager : Manager<SoundManager>
{
    private SoundSource m_AudioSource = null!;

    private static bool EffectsOn => Registry.SoundFX > 0.5f;

    private static GameResources Resources => ResourceManager.Instance.GameResources;

    public void PlayButtonClick() => Play(Resources.ClickSound);

    public void PlayMoneySound() => Play(Resources.MoneySound);

    public void PlayGoldSound() => Play(Resources.GoldSound);

    public void PlayDiamondSound() => Play(Resources.DiamondSound);

    public void PlayHornSound(HornInfo hornInfo) => Play(hornInfo.HornAudio);

    /// <summary>Cuts whatever plays here, a click included.</summary>
    public void StopHornSound()
    {
        if (EffectsOn) m_AudioSource.Stop();
    }

    public bool IsAudioSourcePlaying() => m_AudioSource.IsPlaying;

    protected override void OnCreated() => m_AudioSource = Object.Add<SoundSource>(source => source.IgnoresPause = true);

    private void Play(Sound? sound)
    {
        if (EffectsOn) m_AudioSource.PlayOnce(sound);
    }
}
