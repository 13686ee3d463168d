/*
 * Computes two short takes sample by sample, by striking sets of resonances with timed blows and
 * adding filtered noise. Each call builds its own resonances, noise and filter, because these
 * carry state from one sample to the next. Echoes and the treatment of the edges follow once the
 * dry sound is complete.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Impacts;

/// <summary>The doors of a car that stands in a quiet hall.</summary>
internal static class CarDoor
{
    /// <summary>The latch opens, then the rubber seal.</summary>
    public static Take Open()
    {
        var sheet = Panel.Make(12, 170, 1.28f, 0.11f, 0.14f, 121);
        var latch = MakeLatch();
        var noise = new Noise(122);
        var seal = Filter.Band(820, 0.7);
        // A blow with a shifted time stays 0 until its moment comes, so the second click and the
        // sheet both start at 0.031 s.
        return Take.Mono(0.5, (_, t) =>
            Resonance.Ring(latch, 0.5f * Panel.Blow(t, 0.0003f) + 0.3f * Panel.Blow(t - 0.031f, 0.0003f))
            + Resonance.Ring(sheet, 0.35f * Panel.Blow(t - 0.031f, 0.0012f))
            + seal.Next(noise.White()) * 0.5f * MathF.Min(1, t / 0.03f) * MathF.Exp(-t / 0.055f)).Outdoors(0.12f, 0.4f).Edges(0.3, 60);
    }

    /// <summary>A heavy door closes on rubber with a dull thud, followed by the latch.</summary>
    public static Take Close()
    {
        var sheet = Panel.Make(14, 112, 1.27f, 0.15f, 0.22f, 123);
        var latch = MakeLatch();
        var noise = new Noise(124);
        var air = Filter.Band(430, 0.6);
        return Take.Mono(0.6, (_, t) =>
        {
            // The exponential term bends the pitch: it starts at 66 + 0.8 * 45 = 102 Hz and sinks
            // to 66 Hz.
            var weight = 0.55f * MathF.Sin(MathF.Tau * (66 * t + 0.8f * (1 - MathF.Exp(-t * 45)))) * MathF.Min(1, t / 0.003f) * MathF.Exp(-t / 0.06f);
            var ring = Resonance.Ring(sheet, 0.5f * Panel.Blow(t, 0.0018f)) + Resonance.Ring(latch, 0.35f * Panel.Blow(t - 0.014f, 0.0003f));
            return MathF.Tanh(1.3f * (weight + ring + air.Next(noise.White()) * 0.8f * MathF.Min(1, t / 0.002f) * MathF.Exp(-t / 0.022f)));
        }).Outdoors(0.14f, 0.5f).Edges(0.3, 60);
    }

    /// <summary>
    /// Makes a new set each time, so that one door sound does not ring on into the next.
    /// </summary>
    private static Resonance[] MakeLatch() => [new(1280, 0.05f, 1), new(2140, 0.035f, 0.7f), new(3460, 0.022f, 0.5f)];
}
