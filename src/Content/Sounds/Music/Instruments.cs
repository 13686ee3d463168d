using Duneshift.Content.Sounds.Synthesis;
using Duneshift.Engine;

namespace Duneshift.Content.Sounds.Music;

/// <summary>The instruments. Each adds a note to a track: start, pitch, length in seconds, strength.</summary>
internal static class Instruments
{
    /// <summary>
    /// Electric piano: frequency modulation of a sine, brighter when struck hard, with a short metallic attack.
    /// </summary>
    public static void Keys(Track to, double start, double note, double held, float force, float pan = 0)
    {
        var hertz = Signal.Hertz(note);
        var ring = 1.9f * MathF.Pow(262 / (float)hertz, 0.45f);
        var bend = (0.5f + 1.9f * force) * MathF.Min(1, 700 / (float)hertz);
        to.Note(start, held + 0.9, pan, t =>
        {
            var body = Signal.Sine(hertz * t + bend * MathF.Exp(-t / 0.55f) / MathF.Tau * Signal.Sine(hertz * t));
            var tine = Signal.Sine(hertz * t + 0.25 * Signal.Sine(hertz * 7 * t) * MathF.Exp(-t / 0.09f)) * MathF.Exp(-t / 0.35f);
            return force * 0.22f * (body + 0.5f * force * tine) * MathF.Exp(-t / ring) * Held(t, (float)held, 0.004f, 0.14f);
        });
    }

    /// <summary>Two slightly detuned saw waves on each side, with a soft filter that opens and closes with the phrase.</summary>
    public static void Pad(Track to, double start, double note, double held, float force, float bright = 900, float attack = 0.7f)
    {
        var hertz = Signal.Hertz(note);
        foreach (var side in (int[])[-1, 1])
        {
            MovingFilter soft = new(), softer = new();
            double first = 0.13 * (side + 2), second = 0.57 * (side + 2);
            double firstAdvance = hertz * (1 + 0.0028 * side) / Signal.Rate, secondAdvance = hertz * (1 - 0.0019 * side) / Signal.Rate;
            to.Note(start, held + 2.2, side * 0.75f, t =>
            {
                first += firstAdvance;
                second += secondAdvance;
                var open = bright * (0.75f + 0.45f * MathF.Sin(MathF.PI * Math.Min(1, t / (float)held)));
                var saws = Signal.Saw(first, firstAdvance) + Signal.Saw(second, secondAdvance);
                var rise = MathF.Min(1, t / attack);
                var fall = t < held ? 1 : MathF.Exp(-(t - (float)held) / 0.45f);
                return force * 0.055f * softer.Low(soft.Low(saws, open, 0.7f), open * 1.6f, 0.6f) * Maths.Smooth(rise) * fall;
            });
        }
    }

    /// <summary>Soft electric bass: slides into the note, and the overtones fade early.</summary>
    public static void Bass(Track to, double start, double note, double held, float force)
    {
        double hertz = Signal.Hertz(note), phase = 0;
        to.Note(start, held + 0.25, 0, t =>
        {
            phase += hertz * (1 - 0.03 * Math.Exp(-t / 0.012)) / Signal.Rate;
            var pluck = MathF.Exp(-t / 0.16f);
            var tone = Signal.Sine(phase) + (0.18f + 0.30f * pluck) * Signal.Sine(2 * phase)
                + 0.22f * pluck * Signal.Sine(3 * phase) + 0.08f * pluck * Signal.Sine(5 * phase);
            return force * 0.42f * MathF.Tanh(1.25f * tone) * (0.55f + 0.45f * MathF.Exp(-t / 0.5f)) * Held(t, (float)held, 0.006f, 0.035f);
        });
    }

    /// <summary>
    /// Nylon string: a burst of noise in a delay loop as long as the tone's period, which loses treble each time.
    /// </summary>
    public static void String(Track to, double start, double note, double held, float force, float pan = 0, float softness = 0.5f)
    {
        var hertz = Signal.Hertz(note);
        var period = Signal.Rate / hertz - softness;
        var length = (int)period;
        var tuning = (1 - (float)(period - length)) / (1 + (float)(period - length));
        var loss = MathF.Pow(0.001f, 1 / ((float)hertz * 2.6f * MathF.Pow(220 / (float)hertz, 0.4f)));
        var ring = Pluck(length, force, new Noise((uint)(note * 31 + start * 100)));
        Filter body = Filter.Peak(210, 1.2, 4), top = Filter.Low(4200);
        var at = 0;
        float last = 0, memory = 0;
        to.Note(start, held + 0.5, pan, t =>
        {
            var sample = ring[at];
            var softened = loss * (softness * last + (1 - softness) * sample);
            last = sample;
            // Delays by a fraction of a sample, since a period is seldom a whole number of samples.
            var tuned = tuning * softened + memory;
            memory = softened - tuning * tuned;
            ring[at] = tuned;
            if (++at >= length) at = 0;
            return force * 1.1f * top.Next(body.Next(sample)) * Held(t, (float)held, 0.001f, 0.09f);
        });
    }

    /// <summary>A small bell with the tones of a struck bar; the high ones are short.</summary>
    public static void Bell(Track to, double start, double note, float force, float ring = 0.9f, float pan = 0)
    {
        var hertz = Signal.Hertz(note);
        to.Note(start, ring * 3.2, pan, t => force * 0.20f * MathF.Min(1, t / 0.0025f) * (
            Signal.Sine(hertz * t) * MathF.Exp(-t / ring)
            + 0.30f * Signal.Sine(hertz * 2.0 * t) * MathF.Exp(-t / (ring * 0.5f))
            + 0.22f * Signal.Sine(hertz * 2.756 * t) * MathF.Exp(-t / (ring * 0.16f))
            + 0.08f * Signal.Sine(hertz * 5.404 * t) * MathF.Exp(-t / (ring * 0.05f))));
    }

    /// <summary>A breathy voice between flute and synthesizer; its vibrato comes in late.</summary>
    public static void Voice(Track to, double start, double note, double held, float force, float pan = 0)
    {
        double hertz = Signal.Hertz(note), phase = 0;
        var air = Filter.Band(Math.Min(hertz * 2, 6000), 4);
        var noise = new Noise((uint)note);
        to.Note(start, held + 0.5, pan, t =>
        {
            var vibrato = 0.0045 * Math.Clamp((t - 0.25) * 2.5, 0, 1) * Math.Sin(Math.Tau * 5.1 * t);
            phase += hertz * (1 + vibrato - 0.012 * Math.Exp(-t / 0.03)) / Signal.Rate;
            var tone = Signal.Sine(phase) + 0.22f * Signal.Sine(2 * phase) + 0.10f * Signal.Sine(3 * phase);
            return force * 0.20f * (tone + 0.35f * air.Next(noise.White())) * Held(t, (float)held, 0.07f, 0.12f);
        });
    }

    /// <summary>Three brass players, slightly apart, whose tone gets brighter at the start of each note.</summary>
    public static void Brass(Track to, double start, double note, double held, float force, float pan = 0)
    {
        var hertz = Signal.Hertz(note);
        for (var player = -1; player <= 1; player++)
        {
            double phase = 0.3 * player + 0.4, own = hertz * (1 + 0.0022 * player);
            var mouth = new MovingFilter();
            to.Note(start + 0.004 * (player + 1), held + 0.4, Math.Clamp(pan + 0.45f * player, -1, 1), t =>
            {
                var advance = own * (1 - 0.02 * Math.Exp(-t / 0.02)) / Signal.Rate;
                phase += advance;
                var open = MathF.Min(1, t / 0.045f) * (0.55f + 0.45f * MathF.Exp(-t / 0.25f));
                return force * 0.085f * mouth.Low(Signal.Saw(phase, advance), 300 + (2600 + 2200 * force) * open, 0.9f)
                    * Held(t, (float)held, 0.016f, 0.07f);
            });
        }
    }

    private static float Held(float t, float held, float attack, float release) =>
        MathF.Min(1, t / attack) * (t < held ? 1 : MathF.Exp(-(t - held) / release));

    /// <summary>
    /// The string's initial noise, darker for soft notes, without the harmonics that are damped by plucking it at a fifth of its
    /// length.
    /// </summary>
    private static float[] Pluck(int length, float force, Noise noise)
    {
        var shape = new float[length];
        var dark = 0f;
        for (var i = 0; i < length; i++)
        {
            dark += (0.12f + 0.45f * force) * (noise.White() - dark);
            shape[i] = dark;
        }

        for (var i = length - 1; i >= 0; i--) shape[i] -= 0.8f * shape[(i - (int)(length * 0.21f) + length) % length];
        var mean = shape.Average();
        for (var i = 0; i < length; i++) shape[i] -= mean;
        return shape;
    }
}
