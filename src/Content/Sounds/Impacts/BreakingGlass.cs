/*
 * Builds the sound by adding into one silent stereo take: a burst of filtered noise, then up to
 * 420 short ringing tones at random times. Echoes are laid over the finished sum. One random
 * source with a fixed seed runs through both steps, so the result repeats, and a different number
 * of draws in the crack changes the crumbs after it.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Impacts;

/// <summary>Breaking safety glass: a sharp crack, then hundreds of crumbs, the small and high ones first.</summary>
internal static class BreakingGlass
{
    private const int Crumbs = 420;

    public static Take Make(float seconds)
    {
        var take = Take.Silence(seconds);
        var random = new Noise(101);
        Crack(take, random);
        for (var k = 0; k < Crumbs; k++)
        {
            // The rate falls to about a third by the last crumb (1 + 419 / 200 = 3.1), which
            // spreads later ones further out. Those too close to the end are dropped.
            var time = 0.004f + random.Wait(1 / (0.1f * seconds * (1 + k / 200f)));
            if (time <= seconds - 0.12f) Crumb(take, time, random);
        }

        return take.Outdoors(0.07f, 0.5f).Edges(0.2, 150);
    }

    private static void Crack(Take take, Noise random)
    {
        Filter edge = Filter.Band(3300, 0.6), pane = Filter.Band(620, 1);
        for (var i = 0; i < 4000; i++)
        {
            var time = i / (float)Signal.Rate;
            var white = random.White();
            var crack = edge.Next(white * MathF.Exp(-time / 0.007f)) * 1.8f + pane.Next(white * MathF.Exp(-time / 0.018f)) * 0.9f;
            take.Left[i] += crack;
            take.Right![i] += crack * 0.9f;
        }
    }

    /// <summary>A chip with three high tones.</summary>
    private static void Crumb(Take take, float start, Noise random)
    {
        var size = MathF.Pow(random.Unit(), 2.2f);
        // Small chips reach higher: up to 10100 Hz at size 0, but 4900 Hz at size 1.
        var hertz = 1900 + 3000 * random.Unit() + 5200 * (1 - size) * random.Unit();
        var fade = 0.005f + 0.022f * size;
        var force = (0.03f + 0.17f * size) * MathF.Exp(-start / 0.6f);
        var pan = random.Unit();
        var first = Signal.Samples(start);
        // After seven fade times about a thousandth is left, so the cut is not heard. The other
        // limit keeps the writes inside the take.
        var length = Math.Min(take.Length - first, Signal.Samples(fade * 7));
        for (var i = 0; i < length; i++)
        {
            var time = i / (float)Signal.Rate;
            var ring = MathF.Exp(-time / fade) * MathF.Min(1, time / 0.0003f);
            var sound = force * ring * (MathF.Sin(MathF.Tau * hertz * time)
                + 0.6f * ring * MathF.Sin(MathF.Tau * hertz * 1.53f * time)
                + 0.35f * ring * ring * MathF.Sin(MathF.Tau * MathF.Min(hertz * 2.31f, 17000) * time));
            // The squares of both factors add up to 1, which keeps the power equal wherever the
            // chip lies.
            take.Left[first + i] += sound * MathF.Sqrt(1 - pan);
            take.Right![first + i] += sound * MathF.Sqrt(pan);
        }
    }
}
