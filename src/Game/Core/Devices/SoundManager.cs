using Duneshift.Engine.Packs;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Core.Devices;

/// <summary>Plays the menus' sounds, also while the game is paused, unless the player switched effects off.</summary>
public sealed class SoundManager : Manager<SoundManager>
{
    /// <summary>Sounds are kept low enough for the loudest moment; this brings the usual one to where players expect it.</summary>
    private const float Loudness = 1.4f;

    private SoundSource m_AudioSource = null!;
    private SoundSource m_Celebration = null!;
    private SoundSource m_Horn = null!;

    private static bool EffectsOn => Registry.SoundFX > 0.5f;

    private static GameResources Resources => ResourceManager.Instance.GameResources;

    public void PlayButtonClick() => Play(Resources.ClickSound);

    public void PlayMoneySound() => Play(Resources.MoneySound);

    public void PlayGoldSound() => Play(Resources.GoldSound);

    public void PlayDiamondSound() => Play(Resources.DiamondSound);

    /// <summary>Plays a horn that the player tries, in place of the one before; false when nothing is to be heard.</summary>
    public bool PlayHornSound(HornInfo hornInfo)
    {
        if (!EffectsOn) return false;
        m_Horn.Sound = hornInfo.HornAudio;
        m_Horn.Play();
        return true;
    }

    /// <param name="step">Tones by which it sounds higher, as the next coin or the next place in a row does.</param>
    public void Play(MenuSound sound, int step = 0) => Play(Find(sound), PentatonicScale.Pitch(step));

    /// <summary>Plays a fanfare, before which the music steps back.</summary>
    public void Celebrate(MenuSound fanfare)
    {
        if (EffectsOn) m_Celebration.PlayOnce(Find(fanfare));
    }

    /// <summary>Whether a horn that is tried can still be heard.</summary>
    public bool IsAudioSourcePlaying() => m_Horn.IsPlaying;

    public void StopHornSound() => m_Horn.Stop();

    protected override void OnCreated()
    {
        Mixer.Volume = Loudness;
        m_AudioSource = Object.Add<SoundSource>(source => source.IgnoresPause = true);
        m_Celebration = Object.Add<SoundSource>(source => (source.IgnoresPause, source.Covers, source.CoversBy) = (true, Music.Group, 6));
        m_Horn = Object.Add<SoundSource>(source => (source.IgnoresPause, source.Covers, source.CoversBy) = (true, Music.Group, 12));
    }

    private static Sound? Find(MenuSound sound) => PackLibrary.Load("sounds/menu")?.Sound($"{sound}");

    private void Play(Sound? sound, float pitch = 1)
    {
        if (EffectsOn) m_AudioSource.PlayOnce(sound, pitch: pitch);
    }
}
