/*
 * Synthesizes the ignition, the steady burn and the end of a nitro boost by shaping noise with
 * filters and envelopes. Start and End compute one sample per call, and their noise and filters
 * remember earlier calls, so the samples must be requested in order. Burn instead returns an
 * action that fills both channels of a loop in a single pass.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Road;

internal static class Nitro
{
    /// <summary>A valve, a rush of gas, then the mixture catches with a low thump and opens up.</summary>
    public static Take Start()
    {
        const float catches = 0.13f;
        var noise = new Noise(51);
        MovingFilter gas = new(), jet = new();
        var crackle = Filter.Band(1600, 0.7);
        return Take.Mono(1.25, (_, t) =>
        {
            var white = noise.White();
            // The gas band climbs from 1800 to 4800 Hz in 0.16 s while its level already decays,
            // so the rush is brightest as it dies away.
            var sound = gas.Band(white, 1800 + 3000 * MathF.Min(1, t / 0.16f), 1.1f) * MathF.Min(1, t / 0.012f) * MathF.Exp(-t / 0.11f) * 0.9f;
            var since = t - catches;
            if (since > 0)
            {
                // A 6 ms ramp shared by the three ignition layers, without which they would enter
                // with a click.
                var lit = MathF.Min(1, since / 0.006f);
                // The pitch is the slope of the phase, 44 + 51.2 * exp(-16 * since): the thump
                // drops from about 95 Hz towards 44 Hz.
                sound += 0.55f * MathF.Sin(MathF.Tau * (44 * since + 3.2f * (1 - MathF.Exp(-since * 16)))) * lit * MathF.Exp(-since / 0.19f);
                sound += jet.Low(white, 500 + 3200 * MathF.Exp(-since / 0.35f), 0.9f) * lit * (0.7f + 1.3f * MathF.Exp(-since / 0.18f));
                // The envelope is applied before the filter, so the filter's own ringing outlasts
                // the burst.
                sound += crackle.Next(white * lit * MathF.Exp(-since / 0.03f)) * 1.3f;
            }

            return MathF.Tanh(sound * 1.1f);
        }).Edges(1, 350);
    }

    /// <summary>A jet with a roughness of about 30 Hz and a whistle without a clear pitch.</summary>
    public static Take Burn() => Take.Loop(3.7, length =>
    {
        Stereo roar = new(() => Filter.Band(115, 0.8)), throat = new(() => Filter.Band(460, 1.1));
        Stereo flame = new(() => Filter.Band(1500, 0.7)), hiss = new(() => Filter.Band(5200, 0.8)), whistle = new(() => Filter.Band(2350, 22));
        var flicker = Filter.Band(32, 0.7);
        return (left, right) =>
        {
            // The noise is created on every run of the action, but the filters outside it keep
            // their state from one run to the next.
            Noise both = new(61), beat = new(64);
            Noise[] own = [new(62), new(63)];
            for (var i = 0; i < length; i++)
            {
                var common = both.White();
                // Computed once per frame and used for both sides, so the roughness pulses in the
                // middle; inside the side loop the filter would advance twice as fast.
                var rough = Math.Clamp(1 + 9 * flicker.Next(beat.White()), 0.35f, 1.9f);
                for (var side = 0; side < 2; side++)
                {
                    var white = 0.55f * common + 0.83f * own[side].White();
                    (side == 0 ? left : right)[i] = MathF.Tanh(
                        (roar[side].Next(common) * 3.4f + throat[side].Next(white) * 1.3f + flame[side].Next(white) * 0.5f) * rough
                        + hiss[side].Next(white) * 0.15f + whistle[side].Next(white) * 0.8f);
                }
            }
        };
    });

    /// <summary>The jet fades and sputters three times.</summary>
    public static Take End()
    {
        var noise = new Noise(71);
        var jet = new MovingFilter();
        var spit = Filter.Band(240, 1.2);
        return Take.Mono(0.6, (_, t) =>
        {
            var white = noise.White();
            // A new burst starts every 0.085 s and decays with a time constant of 12 ms. The one
            // at 0.255 s is cut off at 0.26 s.
            var spits = t < 0.26f ? MathF.Exp(-(t % 0.085f) / 0.012f) : 0;
            return jet.Band(white, 3800 * MathF.Exp(-t / 0.25f) + 300, 0.8f) * MathF.Exp(-t / 0.14f)
                + spit.Next(white * spits) * 1.6f * MathF.Exp(-t / 0.2f);
        }).Edges(2, 120);
    }
}
