using Duneshift.Content.Sounds.Music;
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Horns;

/// <summary>Horns that play something.</summary>
internal static class HornTunes
{
    /// <summary>Five notes of a music box on wheels, a little out of tune.</summary>
    public static Take IceCreamRound()
    {
        (double Start, int Note)[] tune = [(0, 79), (0.2, 84), (0.4, 88), (0.6, 86), (0.8, 91)];
        return Phrase.Play(1.9, -17, (dry, wet) =>
        {
            foreach (var (start, note) in tune)
            {
                Instruments.Bell(wet, start, note + 0.08, 0.9f, 0.45f, 0.2f);
                Instruments.Bell(dry, start + 0.004, note + 12, 0.4f, 0.2f, -0.2f);
            }
        });
    }

    /// <summary>Four cheerful bars for five trumpets and a drum.</summary>
    public static Take BrassBand()
    {
        const double beat = 0.21;
        const string tune = "G4 0 0.5 G4 0.5 0.5 C5 1 1 E5 2 1 C5 3 0.9 | E5 0 0.5 E5 0.5 0.5 G5 1 2.6 | "
            + "A5 0 1 G5 1 0.5 E5 1.5 0.5 C5 2 1 E5 3 0.9 | G5 0 1 B4 1 1 C5 2 1.8";
        return Phrase.Play(4.2, -17, (dry, wet) =>
        {
            foreach (var (at, note, held) in Melody.Read(tune))
            {
                Instruments.Brass(dry, at * beat, note, held * beat * 0.85, 0.9f);
                Instruments.Brass(wet, at * beat, note - 5, held * beat * 0.85, 0.45f, 0.4f);
            }

            for (var k = 0; k < 15; k++)
            {
                if (k % 2 == 0) Drums.Kick(dry, k * beat, 0.6f);
                else Drums.Snare(dry, k * beat, 0.3f);
            }

            Drums.Cymbal(wet, 14 * beat, 0.5f);
        });
    }

    /// <summary>Coins that climb, and a jingle for the last life.</summary>
    public static Take Arcade()
    {
        double phase = 0;
        int[] notes = [76, 83, 79, 86, 83, 91, 88, 96, 91, 100, 103, 103];
        return Take.Mono(1.35, (_, t) =>
        {
            var step = Math.Min(notes.Length - 1, (int)(t / 0.09f));
            var within = t - step * 0.09f;
            var advance = Signal.Hertz(notes[step] - 12) / Signal.Rate;
            phase += advance;
            var fade = step == notes.Length - 1 ? MathF.Exp(-within / 0.11f) : 1 - 0.5f * within / 0.09f;
            return Signal.Pulse(phase, advance, step % 2 == 0 ? 0.25 : 0.5) * fade * MathF.Min(1, within / 0.002f);
        });
    }

    /// <summary>Ten seconds of triumph with timpani.</summary>
    public static Take FullOrchestra()
    {
        const double beat = 0.6;
        (double Beat, double Held, int Bass, int[] Notes)[] chords =
        [
            (0, 0.45, 36, [60, 67, 72]), (0.5, 0.2, 36, [60, 67, 72]), (0.75, 0.2, 36, [60, 67, 72]), (1, 1.8, 41, [65, 69, 77]),
            (3, 0.9, 43, [67, 71, 79]), (4, 1.8, 45, [64, 69, 76, 81]), (6, 0.9, 41, [65, 72, 77]), (7, 0.9, 43, [67, 74, 79, 83]),
            (8, 6, 36, [60, 67, 72, 76, 84]),
        ];
        return Phrase.Play(10, -17, (dry, wet) =>
        {
            foreach (var (start, held, bass, notes) in chords)
            {
                foreach (var note in notes)
                {
                    Instruments.Brass(dry, start * beat, note, held * beat, 0.8f, (note - 72) / 24f);
                    Instruments.Pad(wet, start * beat, note + 12, held * beat, 0.9f, 2600, 0.08f);
                }

                Instruments.Bass(dry, start * beat, bass, held * beat, 0.8f);
                Drums.Timpani(dry, start * beat, bass + 12, 0.9f);
            }

            for (var k = 0; k < 22; k++) Drums.Timpani(wet, 7 * beat + k * 0.05, 43, 0.12f + 0.025f * k);
            Drums.Cymbal(wet, 8 * beat - 2.4, 0.8f, backwards: true);
            Drums.Cymbal(wet, 8 * beat, 1);
        }, 0.34f);
    }
}
