/*
 * Writes percussion notes into a track, each as a function from the time since its start to a
 * sample. Drum skins are sines whose pitch may drop, while the other sounds are mostly filtered
 * noise shaped by fades. Noise and filters are created per note, so notes do not disturb one
 * another, and seeds are fixed or taken from the start time, so a piece renders the same again.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Music;

internal static class Drums
{
    /// <summary>
    /// The pitch dives from 49 + 2.3 * 38 = 136 Hz to 49 Hz, and a 2 ms click at 1900 Hz marks the
    /// attack.
    /// </summary>
    public static void Kick(Track to, double start, float force) => to.Note(start, 0.4, 0, t => force * 0.75f * (
        MathF.Sin(MathF.Tau * (49 * t + 2.3f * (1 - MathF.Exp(-t * 38)))) * MathF.Exp(-t / 0.12f) * MathF.Min(1, t / 0.0012f)
        + 0.10f * MathF.Sin(MathF.Tau * 1900 * t) * MathF.Exp(-t / 0.002f)));

    public static void Snare(Track to, double start, float force)
    {
        // The start time picks the noise, so repeated hits vary: a start of 1.5 s gives seed 1465.
        var noise = new Noise((uint)(start * 977));
        Filter wires = Filter.Band(3100, 0.5), skin = Filter.Band(420, 0.8);
        to.Note(start, 0.35, 0.06f, t =>
        {
            // Drawn once per sample, so that wires and skin answer to the same stroke.
            var white = noise.White();
            var drum = 0.55f * MathF.Sin(MathF.Tau * (182 * t + 0.35f * (1 - MathF.Exp(-t * 70)))) * MathF.Exp(-t / 0.055f);
            return force * 0.5f * (wires.Next(white) * MathF.Exp(-t / 0.075f) * 0.9f + skin.Next(white) * MathF.Exp(-t / 0.03f) * 0.8f + drum)
                * MathF.Min(1, t / 0.0008f);
        });
    }

    public static void Rim(Track to, double start, float force) => to.Note(start, 0.1, 0.18f, t => force * 0.30f * MathF.Min(1, t / 0.0006f)
        * (MathF.Sin(MathF.Tau * 470 * t) * MathF.Exp(-t / 0.012f) + 0.7f * MathF.Sin(MathF.Tau * 1720 * t) * MathF.Exp(-t / 0.006f)));

    public static void Hat(Track to, double start, float force, float ring = 0.03f)
    {
        // At start 0 the product is 0 for every drum, and the added number keeps hat, shaker and
        // clap on different seeds.
        var noise = new Noise((uint)(start * 7919) + 3);
        Filter high = Filter.High(7200, 0.8), tone = Filter.Band(9300, 1.6), soft = Filter.Low(13000);
        // The length grows with the ring: 0.03 gives 0.23 s, by which time the fade has made the
        // end inaudible.
        to.Note(start, ring * 7 + 0.02, -0.25f, t =>
        {
            var white = noise.White();
            return force * 0.20f * soft.Next(high.Next(white) + 0.8f * tone.Next(white)) * MathF.Min(1, t / 0.0012f) * MathF.Exp(-t / ring);
        });
    }

    public static void Shaker(Track to, double start, float force)
    {
        var noise = new Noise((uint)(start * 3571) + 5);
        var beads = Filter.Band(6100, 1.1);
        // Takes 14 ms to swell, against about 1 ms for the hat, so it sounds like sliding beads
        // and not like a stroke.
        to.Note(start, 0.12, 0.35f, t => force * 0.22f * beads.Next(noise.White()) * MathF.Min(1, t / 0.014f) * MathF.Exp(-t / 0.026f));
    }

    public static void Clap(Track to, double start, float force)
    {
        var noise = new Noise((uint)(start * 1777) + 9);
        var hands = Filter.Band(1350, 0.8);
        // A clap of several hands, slightly apart.
        to.Note(start, 0.4, -0.05f, t => force * 0.55f * hands.Next(noise.White())
            * (t < 0.03f ? MathF.Exp(-(t % 0.0105f) / 0.004f) : MathF.Exp(-(t - 0.03f) / 0.07f)));
    }

    /// <param name="backwards">Whether it swells towards its end, to lead into the next part.</param>
    public static void Cymbal(Track to, double start, float force, bool backwards = false)
    {
        var noise = new Noise(77);
        Filter high = Filter.High(3800), middle = Filter.Band(5600, 0.8);
        to.Note(start, 2.4, 0.1f, t =>
        {
            var white = noise.White();
            // The backward shape grows from about 0.01 to 1 at 2.4 s, which must match the length
            // of the note. Its peak therefore comes 2.4 s after the given start.
            var shape = backwards ? MathF.Exp(-(2.4f - t) / 0.55f) : MathF.Exp(-t / 0.7f) * MathF.Min(1, t / 0.002f);
            return force * 0.16f * (high.Next(white) + middle.Next(white)) * shape;
        });
    }

    public static void Timpani(Track to, double start, double note, float force) => to.Note(start, 1.6, -0.2f, t =>
    {
        var cycles = Signal.Hertz(note) * t;
        // Sine counts in whole cycles, not radians. The overtones are not exact multiples and fade
        // sooner than the ground tone, which leaves a clear pitch after a rough attack.
        var skin = Signal.Sine(cycles) * MathF.Exp(-t / 0.5f) + 0.5f * Signal.Sine(1.504 * cycles) * MathF.Exp(-t / 0.3f)
            + 0.3f * Signal.Sine(1.99 * cycles) * MathF.Exp(-t / 0.16f);
        return force * 0.4f * skin * MathF.Min(1, t / 0.003f);
    });
}
