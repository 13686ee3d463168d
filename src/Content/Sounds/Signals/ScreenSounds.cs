using Duneshift.Content.Sounds.Music;
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Signals;

/// <summary>The sounds of the screens between races, on the chords of the music that plays there.</summary>
internal static class ScreenSounds
{
    /// <summary>Entering the garage: the music's first chord, from the lowest tone to the highest.</summary>
    public static Take Garage() => Phrase.Play(1.6, -24, (dry, wet) =>
    {
        Roll(dry, 0, 0.035, 0.9, 0.5f, 53, 57, 60, 64, 67);
        Instruments.Bell(wet, 0.2, 84, 0.3f, 0.6f);
    });

    /// <summary>Another car is set down: both axles settle on their springs.</summary>
    public static Take NextCar() => Phrase.Play(0.6, -24, (dry, _) =>
    {
        dry.Note(0, 0.3, 0, t => 0.7f * Ping.At(t, 36, 0.05f) + 0.35f * Ping.At(t - 0.11f, 34, 0.04f));
        Roll(dry, 0.02, 0, 0.2, 0.4f, 67, 72);
    });

    /// <summary>An upgrade: a ratchet, then a short brass chord.</summary>
    public static Take Upgrade() => Phrase.Play(1.3, -20, (dry, wet) =>
    {
        int[] teeth = [72, 74, 76, 79, 81];
        for (var k = 0; k < teeth.Length; k++)
        {
            var note = teeth[k];
            dry.Note(0.06 * k, 0.08, 0, t => 0.35f * Ping.At(t, note, 0.013f) + 0.25f * Ping.At(t, note + 18.7, 0.007f));
        }

        foreach (var note in (int[])[60, 67, 72, 76]) Instruments.Brass(dry, 0.32, note, 0.3, 0.6f);
        Instruments.Bass(dry, 0.32, 36, 0.3, 0.8f);
        Instruments.Bell(wet, 0.34, 96, 0.35f, 0.6f);
    });

    /// <summary>A new paint: a hiss of the spray gun, then bright tones.</summary>
    public static Take Paint() => Phrase.Play(1.1, -23, (dry, wet) =>
    {
        var noise = new Noise(83);
        var nozzle = Filter.Band(4200, 0.9);
        dry.Note(0, 0.55, 0, t => 0.5f * nozzle.Next(noise.White()) * MathF.Min(1, t / 0.04f) * MathF.Exp(-MathF.Max(0, t - 0.26f) / 0.05f));
        Instruments.Bell(wet, 0.36, 88, 0.4f, 0.5f, -0.3f);
        Instruments.Bell(wet, 0.43, 95, 0.3f, 0.5f, 0.3f);
    });

    /// <summary>A gift: the lid opens, followed by glittering tones.</summary>
    public static Take Gift() => Phrase.Play(2.2, -19, (dry, wet) =>
    {
        dry.Note(0, 0.25, 0, t => 0.5f * Ping.At(t, 43 + 40 * t, 0.06f));
        int[] sparks = [77, 81, 84, 88, 91, 96, 100];
        for (var k = 0; k < sparks.Length; k++) Instruments.Bell(wet, 0.12 + 0.085 * k, sparks[k], 0.5f, 0.6f, (k - 3) * 0.2f);
        Roll(dry, 0.72, 0.01, 0.9, 0.6f, 60, 64, 67, 72);
    });

    /// <summary>A soft call with an echo, repeated once a bar while an opponent is being looked for.</summary>
    public static Take Search() => Phrase.Play(2.727, -30, (_, wet) =>
    {
        Instruments.Bell(wet, 0, 76, 0.3f, 0.25f, -0.4f);
        Instruments.Bell(wet, 0.17, 83, 0.2f, 0.25f, 0.4f);
    });

    /// <summary>An opponent was found: a fanfare in two parts.</summary>
    public static Take Found() => Phrase.Play(1.2, -18, (dry, wet) =>
    {
        foreach (var (start, held, notes) in ((double, double, int[])[])[(0, 0.12, [67, 74]), (0.17, 0.5, [72, 79, 84])])
            foreach (var note in notes) Instruments.Brass(dry, start, note, held, 0.75f);
        Drums.Kick(dry, 0.17, 0.8f);
        Instruments.Bass(dry, 0.17, 36, 0.4, 0.8f);
        Instruments.Bell(wet, 0.17, 96, 0.3f, 0.5f);
    });

    public static Take Chat() => Phrase.Play(0.35, -27, (_, wet) =>
    {
        Instruments.Bell(wet, 0, 79, 0.4f, 0.12f);
        Instruments.Bell(wet, 0.07, 84, 0.4f, 0.15f);
    }, 0.05f);

    private static void Roll(Track track, double start, double apart, double held, float force, params int[] notes)
    {
        for (var k = 0; k < notes.Length; k++)
            Instruments.Keys(track, start + apart * k, notes[k], held, force, (k - (notes.Length - 1) / 2f) * 0.2f);
    }
}
