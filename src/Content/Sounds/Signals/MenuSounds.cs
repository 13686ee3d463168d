using Duneshift.Content.Sounds.Music;
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Signals;

/// <summary>The sounds of the menus. They are heard very often, so they are soft, short, quiet and in the music's key.</summary>
internal static class MenuSounds
{
    /// <summary>
    /// A tap on soft plastic, with a tiny wooden tone and a bright one two octaves above that can be heard over the music.
    /// </summary>
    public static Take Click()
    {
        const double note = 79;
        const float ring = 0.0085f;
        var noise = new Noise(2);
        var felt = Filter.Band(1900, 0.6);
        return Take.Mono(0.060, (_, t) => Ping.At(t, note, ring) + 0.22f * Ping.At(t, note + 15.86, ring * 0.35f)
            + 0.45f * Ping.At(t, note + 24, ring * 0.8f, 0.001f)
            + felt.Next(noise.White()) * 2.6f * MathF.Exp(-t / 0.0026f) * MathF.Min(1, t / 0.0010f)).Edges(0.3, 12);
    }

    /// <summary>A press without effect: two dull knocks.</summary>
    public static Take Locked()
    {
        return Take.Mono(0.20, (_, t) => Knock(t) + 0.8f * Knock(t - 0.085f)).Edges(0.3, 25);

        static float Knock(float t) => Ping.At(t, 55, 0.020f) + 0.8f * Ping.At(t, 66.3, 0.014f) + 0.5f * Ping.At(t, 75.1, 0.008f);
    }

    /// <summary>A single coin: the tones of a struck disc.</summary>
    public static Take Coin() => Take.Mono(0.16, (_, t) =>
        0.8f * Ping.At(t, 88, 0.030f, 0.001f) + 0.5f * Ping.At(t, 95.9, 0.022f, 0.001f) + 0.28f * Ping.At(t, 102.6, 0.012f, 0.001f)).Edges(0.2, 30);

    /// <summary>A purchase: the drawer and bell of a till, then a few coins.</summary>
    public static Take Money() => Phrase.Play(1.1, -20, (dry, wet) =>
    {
        dry.Note(0, 0.05, 0, t => 0.25f * Ping.At(t, 57, 0.010f) + 0.12f * Ping.At(t, 76.4, 0.005f));
        Instruments.Bell(wet, 0.055, 88, 0.55f, 0.28f, -0.2f);
        Instruments.Bell(wet, 0.055, 95, 0.40f, 0.24f, 0.2f);
        int[] coins = [100, 103, 98, 105, 103];
        for (var k = 0; k < coins.Length; k++)
        {
            var (force, note) = (0.16f - 0.02f * k, coins[k]);
            dry.Note(0.16 + 0.047 * k + 0.012 * (k % 2), 0.12, k % 2 - 0.5f,
                t => force * (Ping.At(t, note, 0.018f) + 0.5f * Ping.At(t, note + 7.9, 0.012f)));
        }
    }, 0.12f);

    /// <summary>Gold bars that are put down on wood.</summary>
    public static Take Gold() => Phrase.Play(1.2, -20, (dry, wet) =>
    {
        int[] bars = [72, 76, 79];
        for (var k = 0; k < bars.Length; k++)
        {
            var note = bars[k];
            dry.Note(0.09 * k, 0.2, k * 0.3f - 0.3f, t => 0.3f * Ping.At(t, 50 + k, 0.018f) + 0.2f * Ping.At(t, note, 0.05f));
            Instruments.Bell(wet, 0.09 * k, note + 12, 0.45f, 0.5f, k * 0.3f - 0.3f);
        }
    }, 0.16f);

    /// <summary>Diamonds: bright, glittering tones.</summary>
    public static Take Diamond() => Phrase.Play(1.4, -21, (_, wet) =>
    {
        int[] sparks = [88, 91, 95, 98, 103];
        for (var k = 0; k < sparks.Length; k++) Instruments.Bell(wet, 0.045 * k, sparks[k], 0.42f - 0.04f * k, 0.55f, k % 2 - 0.5f);
    }, 0.3f);

    /// <summary>Lights before the start, and the green one a fifth and an octave above.</summary>
    public static Take Beep(bool go)
    {
        double[] notes = go ? [72, 79, 84] : [72];
        var (held, fade) = go ? (0.42f, 0.07f) : (0.12f, 0.016f);
        return Take.Mono(go ? 0.75 : 0.20, (_, t) =>
        {
            var sum = 0f;
            // Odd partials, so that small speakers carry it too.
            foreach (var note in notes)
            {
                var cycles = Signal.Hertz(note) * t;
                sum += Signal.Sine(cycles) + 0.30f * Signal.Sine(2 * cycles) + 0.22f * Signal.Sine(3 * cycles) + 0.07f * Signal.Sine(5 * cycles);
            }

            return sum * MathF.Min(1, t / 0.005f) * (t < held ? 1 : MathF.Exp(-(t - held) / fade)) * (go ? 0.5f : 1);
        }).Edges(0.5, 20);
    }

    /// <summary>
    /// A glassy tone that can be heard over engine and wind. The game plays it higher with each overtaking in a row.
    /// </summary>
    public static Take Combo() => Take.Mono(0.4, (_, t) =>
        Ping.At(t, 84, 0.08f) + 0.5f * Ping.At(t, 96, 0.06f) + 0.35f * Ping.At(t, 91, 0.05f)).Edges(0.3, 80);
}
