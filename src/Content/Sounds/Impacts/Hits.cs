/*
 * Makes one single knock and two endless loops, all from noise through filters, with struck
 * resonances where metal or plastic is involved. The loops prepare filters and tables in an outer
 * function and return an inner one that fills both channels. Whatever varies slowly in them must
 * fit the loop length, or the seam would be heard.
 */
using Duneshift.Content.Sounds.Road;
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Impacts;

internal static class Hits
{
    /// <summary>Plastic bumper on plastic bumper: a dull knock, a short creak, nothing rings.</summary>
    public static Take Bumper()
    {
        var shell = Panel.Make(18, 128, 1.24f, 0.17f, 0.10f, 81);
        // Must cover as many seconds as the take below, which reads it with its own sample index.
        var creaks = Panel.Buckle(0.6, 0.006f, 240, 0.045f, 82);
        var noise = new Noise(83);
        var scrape = Filter.Band(1300, 0.6);
        return Take.Mono(0.6, (i, t) =>
        {
            // The knock falls from 84 + 0.9 * 40 = 120 Hz to 84 Hz.
            var knock = 0.34f * MathF.Sin(MathF.Tau * (84 * t + 0.9f * (1 - MathF.Exp(-t * 40)))) * MathF.Min(1, t / 0.002f) * MathF.Exp(-t / 0.05f);
            var ring = Resonance.Ring(shell, (Panel.Blow(t, 0.0005f) + creaks[i]) * 0.22f);
            var rub = scrape.Next(noise.White()) * (1.6f * MathF.Exp(-t / 0.012f) + 0.55f * MathF.Exp(-t / 0.05f));
            return MathF.Tanh(1.7f * (knock + ring + rub));
        }).Outdoors(0.10f, 0.3f).Edges(0.3, 60);
    }

    /// <summary>
    /// Scraping along the barrier: metal that sticks and slips some 400 times a second, and the rail's posts passing by.
    /// </summary>
    public static Take Scrape()
    {
        const float seconds = 3.1f;
        return Take.Loop(seconds, length =>
        {
            var slips = new float[length];
            var random = new Noise(111);
            for (var time = 0f; time < seconds; time += random.Wait(420))
            {
                var force = random.Unit() * 0.07f;
                // Each slip is half a sine wave of 22 samples. The remainder carries a slip that
                // crosses the end over to the start of the loop.
                for (var k = 0; k < 22; k++) slips[(Signal.Samples(time) + k) % length] += force * MathF.Sin(MathF.PI * k / 22);
            }

            Resonance[][] rail = [Panel.Make(24, 260, 1.17f, 0.20f, 0.05f, 112), Panel.Make(24, 271, 1.17f, 0.20f, 0.05f, 113)];
            Stereo grind = new(() => Filter.Band(2400, 0.6)), low = new(() => Filter.Band(130, 0.9));
            return (left, right) =>
            {
                // The noise starts afresh each time this function runs, while rail and filters,
                // made outside, keep their state. A repeated run therefore begins with the end of
                // the loop still ringing.
                Noise[] own = [new(114), new(115)];
                for (var i = 0; i < length; i++)
                {
                    var force = Unrest.At(i, length, 0.30f, 9, 14, 31, 47);
                    // Exactly 22 posts fit into the loop, about 7 a second, so the wave meets
                    // itself at the seam. The fourth power narrows each swell to a short peak.
                    var post = 0.75f + 0.25f * MathF.Pow(0.5f + 0.5f * MathF.Cos(MathF.Tau * ((long)i * 22 % length) / length), 4);
                    for (var side = 0; side < 2; side++)
                    {
                        var white = own[side].White();
                        (side == 0 ? left : right)[i] = MathF.Tanh(
                            Resonance.Ring(rail[side], (slips[i] * 0.13f + 0.0016f * white) * force)
                            + (grind[side].Next(white) * 0.30f * force + low[side].Next(white) * 0.9f) * post);
                    }
                }
            };
        });
    }

    /// <summary>Tyres that slide sideways: a howl without a steady tone.</summary>
    public static Take Drift() => Take.Loop(4.3, length =>
    {
        Stereo howl = new(() => Filter.Band(780, 7)), squeal = new(() => Filter.Band(1240, 9)), rub = new(() => Filter.Band(420, 0.8));
        var grip = Filter.Band(70, 0.6);
        return (left, right) =>
        {
            Noise both = new(121), slip = new(124);
            Noise[] own = [new(122), new(123)];
            for (var i = 0; i < length; i++)
            {
                var common = both.White();
                // Slow noise makes the tyres grab and let go; the limits stop it from silencing
                // the howl or more than doubling it.
                var hold = Math.Clamp(1 + 6 * grip.Next(slip.White()), 0.2f, 2);
                // Howl and squeal trade places: where one is multiplied by 1.3, the other gets
                // 0.7.
                var swell = Unrest.At(i, length, 0.35f, 5, 11, 17);
                for (var side = 0; side < 2; side++)
                {
                    // Both sides share part of the noise, so they sound like one source with some
                    // width. As 0.8² + 0.6² = 1, the power stays that of a single noise.
                    var white = 0.8f * common + 0.6f * own[side].White();
                    (side == 0 ? left : right)[i] = MathF.Tanh(
                        (howl[side].Next(white) * 2.6f * swell + squeal[side].Next(white) * 1.7f * (2 - swell)) * hold + rub[side].Next(white) * 0.8f);
                }
            }
        };
    });
}
