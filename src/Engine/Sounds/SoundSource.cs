using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Sounds;

/// <summary>Plays sounds from the position of its object.</summary>
public sealed class SoundSource : Component
{
    /// <summary>The sound for <see cref="Play"/>.</summary>
    public Sound? Sound { get; set; }

    /// <summary>Generates the sound for <see cref="Play"/>, instead of <see cref="Sound"/>.</summary>
    [NotTemplateData]
    public ISoundGenerator? Generator { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>1 for the original speed.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>From -1, only left, to 1, only right.</summary>
    public float Pan { get; set; }

    public bool Loops { get; set; }

    /// <summary>Seconds to skip at the beginning of the sound.</summary>
    public float Skip { get; set; }

    /// <summary>Seconds of fade-in at the start.</summary>
    public float Rise { get; set; }

    /// <summary>Seconds of fade-out after a stop.</summary>
    public float Fade { get; set; } = Voice.ShortestFade;

    public bool PlaysAtOnce { get; set; }

    /// <summary>Distance in metres at which the source becomes silent; 0 if its position doesn't matter.</summary>
    public float Range { get; set; }

    /// <summary>Distance in metres up to which it is heard at its full volume.</summary>
    public float FullRange { get; set; } = 10;

    /// <summary>True for sounds that also play while the game is paused, such as those of menus.</summary>
    public bool IgnoresPause { get; set; }

    /// <summary>Name of its <see cref="SoundGroup"/>.</summary>
    public string Group { get; set; } = "";

    /// <summary>Name of a group that is lowered while this sound plays.</summary>
    public string Covers { get; set; } = "";

    /// <summary>Decibels by which that group is lowered.</summary>
    public float CoversBy { get; set; } = 3;

    /// <summary>Whether a sound of this source is playing and hasn't been stopped.</summary>
    public bool IsPlaying => Mixer.IsPlaying(this);

    /// <summary>The volume for each ear.</summary>
    internal (float Left, float Right) Gains { get; private set; }

    internal bool IsHeld => Mixer.Paused && !IgnoresPause;

    /// <summary>Starts the sound from its beginning.</summary>
    public void Play(float delay = 0)
    {
        Mixer.Stop(this, onlyMain: true);
        if (Sound == null && Generator == null) return;
        Start(new Voice(this, Sound, Generator, Skip) { Loops = Loops }, delay, isMain: true);
    }

    /// <summary>Plays a sound once, in addition to whatever the source is already playing.</summary>
    public void PlayOnce(Sound? sound, float volume = 1, float pitch = 1, float delay = 0)
    {
        if (sound == null) return;
        Start(new Voice(this, sound, null, Skip) { Volume = volume, Pitch = pitch }, delay, isMain: false);
    }

    /// <summary>Stops everything that this source plays.</summary>
    public void Stop() => Mixer.Stop(this, onlyMain: false);

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce) Play();
    }

    protected internal override void OnDisabled() => Stop();

    private void Start(Voice voice, float delay, bool isMain)
    {
        if (!Running) return;
        voice.Delay = (int)(delay * Mixer.Rate);
        Place();
        Mixer.Start(voice, isMain);
    }

    /// <summary>Updates the gains from the volume and the position relative to the listener.</summary>
    internal void Place()
    {
        var (volume, pan) = (Volume * SoundGroup.Named(Group).Gain, Pan);
        if (Range > 0 && SoundListener.Current is { } listener)
        {
            var towards = Object.Position - listener.Object.Position;
            var distance = towards.Length();
            volume *= Maths.Clamp01(1 - distance / Range) / Math.Max(1, distance / FullRange);
            // Never fully to one side: the other ear hears the sound too.
            if (distance > 0.5f) pan = Math.Clamp(pan + 0.8f * Vector3.Dot(towards / distance, listener.Object.Right), -1, 1);
        }

        // Equal-power panning keeps the loudness constant as a sound moves from one ear to the other.
        Gains = (volume * MathF.Sqrt(1 - pan), volume * MathF.Sqrt(1 + pan));
    }
}
