using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Sounds;

/// <summary>A place from which sounds are heard.</summary>
public sealed class SoundSource : Component
{
    /// <summary>What <see cref="Play"/> plays.</summary>
    public Sound? Sound { get; set; }

    /// <summary>Played in place of <see cref="Sound"/>.</summary>
    [NotTemplateData]
    public ISoundGenerator? Generator { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>1 for the speed at which the sound was recorded.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>-1 for the left ear alone, 1 for the right.</summary>
    public float Pan { get; set; }

    public bool Loops { get; set; }

    /// <summary>Seconds of the sound's beginning that are left out.</summary>
    public float Skip { get; set; }

    /// <summary>Seconds in which it grows to its full strength when it starts.</summary>
    public float Rise { get; set; }

    /// <summary>Seconds in which it dies away when it is stopped.</summary>
    public float Fade { get; set; } = Voice.ShortestFade;

    public bool PlaysAtOnce { get; set; }

    /// <summary>Metres at which the source falls silent; 0 for a sound that has no place.</summary>
    public float Range { get; set; }

    /// <summary>Heard while the game is paused, as menus are.</summary>
    public bool IgnoresPause { get; set; }

    /// <summary>Name of the <see cref="SoundGroup"/> that it belongs to.</summary>
    public string Group { get; set; } = "";

    /// <summary>Name of the group that steps back while this is played.</summary>
    public string Covers { get; set; } = "";

    /// <summary>How far it steps back, in decibels.</summary>
    public float CoversBy { get; set; } = 3;

    /// <summary>Whether anything of this source can still be heard.</summary>
    public bool IsPlaying => Mixer.IsPlaying(this);

    /// <summary>How loud each ear hears it now.</summary>
    internal (float Left, float Right) Gains { get; private set; }

    internal bool IsHeld => Mixer.Paused && !IgnoresPause;

    /// <summary>Starts the sound from its beginning.</summary>
    public void Play(float delay = 0)
    {
        Mixer.Stop(this, onlyMain: true);
        if (Sound == null && Generator == null) return;
        Start(new Voice(this, Sound, Generator, Skip) { Loops = Loops }, delay, isMain: true);
        if (Sound != null) Cover(delay + Sound.LoudSeconds);
    }

    /// <summary>Plays a sound once, beside whatever else this source plays.</summary>
    public void PlayOnce(Sound? sound, float volume = 1, float pitch = 1, float delay = 0)
    {
        if (sound == null) return;
        Start(new Voice(this, sound, null, Skip) { Volume = volume, Pitch = pitch }, delay, isMain: false);
        Cover(delay + sound.LoudSeconds / pitch);
    }

    /// <summary>Ends everything that this source plays.</summary>
    public void Stop() => Mixer.Stop(this, onlyMain: false);

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce) Play();
    }

    protected internal override void OnDisabled() => Stop();

    private void Cover(float seconds)
    {
        if (Covers.Length > 0) SoundGroup.Named(Covers).Duck(CoversBy, seconds);
    }

    private void Start(Voice voice, float delay, bool isMain)
    {
        if (!Running) return;
        voice.Delay = (int)(delay * Mixer.Rate);
        Place();
        Mixer.Start(voice, isMain);
    }

    /// <summary>Takes over the volume and where the source stands as seen from the listener.</summary>
    internal void Place()
    {
        var (volume, pan) = (Volume * SoundGroup.Named(Group).Gain, Pan);
        if (Range > 0 && SoundListener.Current is { } listener)
        {
            var towards = Object.Position - listener.Object.Position;
            var distance = towards.Length();
            volume *= Maths.Clamp01(1 - distance / Range) / Math.Max(1, distance * 0.1f);
            // Even a sound straight from one side reaches the other ear.
            if (distance > 0.5f) pan = Math.Clamp(pan + 0.8f * Vector3.Dot(towards / distance, listener.Object.Right), -1, 1);
        }

        // Equal power: a sound keeps its strength on its way from ear to ear.
        Gains = (volume * MathF.Sqrt(1 - pan), volume * MathF.Sqrt(1 + pan));
    }
}
