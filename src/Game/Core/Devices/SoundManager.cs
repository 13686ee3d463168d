using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Core.Devices;

/// <summary>Plays the menus' sounds, also while the game is paused, unless the player switched effects off.</summary>
public sealed class SoundManager : Manager<SoundManager>
{
    /// <summary>
    /// The mix leaves headroom for the loudest moments; this raises ordinary sounds to the volume that players expect.
    /// </summary>
    private const float Loudness = 1.4f;

    private SoundSource m_AudioSource = null!;
    private SoundSource m_Click = null!;
    private SoundSource m_Celebration = null!;
    private SoundSource m_Horn = null!;
    private (Sound? Sound, int Frame) m_Last;
    private int m_RefusalFrame = -1;

    private static bool EffectsOn => Registry.SoundFX > 0.5f;

    private static GameResources Resources => ResourceManager.Instance.GameResources;

    public void PlayButtonClick()
    {
        if (m_RefusalFrame != Clock.Frame) Play(Resources.ClickSound, source: m_Click);
    }

    public void PlayMoneySound() => Play(Resources.MoneySound);

    public void PlayGoldSound() => Play(Resources.GoldSound);

    public void PlayDiamondSound() => Play(Resources.DiamondSound);

    /// <summary>Plays a horn as a sample and stops the last one. False if effects are off.</summary>
    public bool PlayHornSound(HornInfo hornInfo)
    {
        if (!EffectsOn) return false;
        m_Horn.Sound = hornInfo.HornAudio;
        m_Horn.Play();
        return true;
    }

    /// <param name="step">How many tones higher it sounds, for series such as coins that land one after the other.</param>
    public void Play(MenuSound sound, int step = 0)
    {
        // A button clicks before it is known whether the press has any effect. The refusal replaces that click.
        if (sound == MenuSound.Locked)
        {
            m_Click.Stop();
            m_RefusalFrame = Clock.Frame;
        }

        Play(Find(sound), PentatonicScale.Pitch(step));
    }

    /// <summary>Plays a fanfare, during which the music gets quieter.</summary>
    public void Celebrate(MenuSound fanfare)
    {
        if (EffectsOn) m_Celebration.PlayOnce(Find(fanfare));
    }

    /// <summary>Whether a horn sample is still playing.</summary>
    public bool IsAudioSourcePlaying() => m_Horn.IsPlaying;

    public void StopHornSound() => m_Horn.Stop();

    protected override void OnCreated()
    {
        Mixer.Volume = Loudness;
        m_AudioSource = Object.Add<SoundSource>(source => source.IgnoresPause = true);
        m_Click = Object.Add<SoundSource>(source => source.IgnoresPause = true);
        m_Celebration = Object.Add<SoundSource>(source => (source.IgnoresPause, source.Covers, source.CoversBy, source.Fade) = (true, Music.Group, 6, 0.5f));
        m_Horn = Object.Add<SoundSource>(source => (source.IgnoresPause, source.Covers, source.CoversBy) = (true, Music.Group, 12));
        // The next race would begin under the fanfare of the last one.
        SceneLoader.SceneChanged += _ =>
        {
            m_Celebration.Stop();
            m_Horn.Stop();
        };
    }

    private static Sound? Find(MenuSound sound) => PackLibrary.Load("sounds/menu")?.Sound($"{sound}");

    private void Play(Sound? sound, float pitch = 1, SoundSource? source = null)
    {
        // Coins and diamonds that land together would sound twice as loud as either.
        if (!EffectsOn || m_Last == (sound, Clock.Frame)) return;
        m_Last = (sound, Clock.Frame);
        (source ?? m_AudioSource).PlayOnce(sound, pitch: pitch);
    }
}
