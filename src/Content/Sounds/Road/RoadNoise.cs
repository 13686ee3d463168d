/*
 * Builds the two endless background noises of driving, each as an action that fills the left and
 * right channels together. Every side blends a common noise with one of its own, sends the blend
 * through parallel band filters and ends in a low-pass that softens the sum. Unrest varies the
 * strength with whole numbers of waves per loop, so these variations meet at the seam.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Road;

/// <summary>The noises of tyres and wind inside the car.</summary>
internal static class RoadNoise
{
    /// <summary>A rumble of the body, the air inside the tyre, and the tread.</summary>
    public static Take Tyres() => Take.Loop(6.3, length =>
    {
        Stereo rumble = new(() => Filter.Band(62, 1.1)), cavity = new(() => Filter.Band(222, 2.2));
        Stereo body = new(() => Filter.Band(410, 0.8)), tread = new(() => Filter.Band(930, 0.9)), roof = new(() => Filter.Low(3200));
        return (left, right) =>
        {
            var both = new Noise(11);
            Noise[] own = [new(12), new(13)];
            for (var i = 0; i < length; i++)
            {
                var common = both.White();
                // With four waves and a depth of 0.10 the factor stays between 0.8 and 1.2.
                var shaking = Unrest.At(i, length, 0.10f, 7, 11, 17, 29);
                var rolling = Unrest.At(i, length, 0.16f, 5, 13, 23);
                for (var side = 0; side < 2; side++)
                {
                    // 0.6² + 0.8² = 1, so blending independent noises keeps the level. The rumble
                    // below mixes in common again, about 0.98 common to 0.24 own, which leaves the
                    // deepest part almost central.
                    var white = 0.6f * common + 0.8f * own[side].White();
                    (side == 0 ? left : right)[i] = roof[side].Next(
                        rumble[side].Next(common * 0.8f + white * 0.3f) * 4.0f * shaking
                        + cavity[side].Next(white) * 1.5f
                        + body[side].Next(white) * 0.75f
                        + tread[side].Next(white) * 0.55f * rolling);
                }
            }
        };
    });

    /// <summary>
    /// Low wind noise around the body and a thin hiss at pillars and mirrors; the two sides are nearly independent.
    /// </summary>
    public static Take Wind() => Take.Loop(7.1, length =>
    {
        Stereo low = new(() => Filter.Band(170, 0.45)), middle = new(() => Filter.Band(700, 0.5));
        Stereo hiss = new(() => Filter.Band(2900, 0.8)), dark = new(() => Filter.Low(7000));
        return (left, right) =>
        {
            var both = new Noise(21);
            Noise[] own = [new(22), new(23)];
            for (var i = 0; i < length; i++)
            {
                // Drawn once per frame, before the side loop, so that both sides receive the same
                // value.
                var common = both.Pink();
                for (var side = 0; side < 2; side++)
                {
                    var pink = 0.35f * common + 0.94f * own[side].Pink();
                    // Different wave counts let the gusts rise at different moments left and
                    // right. The hiss is multiplied by the gust twice: at 1.2 it grows by 1.44,
                    // the lower bands by 1.2.
                    var gust = side == 0 ? Unrest.At(i, length, 0.22f, 3, 8, 19) : Unrest.At(i, length, 0.22f, 4, 9, 16);
                    (side == 0 ? left : right)[i] = dark[side].Next(
                        (low[side].Next(pink) * 1.3f + middle[side].Next(pink) * 0.8f + hiss[side].Next(pink) * 0.65f * gust) * gust);
                }
            }
        };
    });
}
