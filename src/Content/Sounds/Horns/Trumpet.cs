using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Horns;

/// <summary>
/// A horn with a plate that is driven by air or a magnet: it strikes once per cycle, starts a little flat and settles. Resonances
/// of the plate or bell near 1.5 to 3 kHz make it carry.
/// </summary>
internal sealed record Trumpet(double[] Tones, (float Hertz, float Sharpness, float Level)[] Body)
{
    public static readonly (float, float, float)[] Plate = [(760, 1.0f, 0.75f), (1650, 2.0f, 1.3f), (2900, 2.4f, 0.8f)];
    public static readonly (float, float, float)[] Air = [(330, 0.9f, 1.0f), (780, 1.2f, 0.9f), (1700, 1.4f, 0.55f), (2900, 2, 0.25f)];
    public static readonly (float, float, float)[] Hull = [(150, 0.8f, 1.0f), (420, 1.0f, 0.9f), (900, 1.3f, 0.45f)];

    /// <summary>Seconds until it reaches its full sound. Slow ones get brighter as they start, like brass instruments.</summary>
    public float Rise { get; init; } = 0.014f;

    public float Drive { get; init; } = 1.6f;

    public Take Blow(float seconds)
    {
        var body = Body.Select(part => Filter.Band(part.Hertz, part.Sharpness)).ToArray();
        var low = Filter.High(Tones[0] * 0.7);
        var phases = new double[Tones.Length];
        var noise = new Noise(5);
        float drift = 0, open = 0;
        return Take.Mono(seconds + 0.05, (_, t) =>
        {
            var speaks = MathF.Min(1, t / Rise);
            var end = Math.Clamp((seconds - t) / 0.035f, 0, 1);
            var bend = 1 - 0.045f * MathF.Exp(-t / (Rise * 0.8f)) - 0.03f * (1 - end);
            drift += 0.0004f * (noise.White() - drift);
            var reed = 0f;
            for (var k = 0; k < phases.Length; k++)
            {
                var advance = Tones[k] * bend * (1 + 0.05 * drift) * (1 + 0.0012 * k) / Signal.Rate;
                phases[k] += advance;
                reed += Signal.Pulse(phases[k], advance, 0.28) * (1 - 0.06f * k);
            }

            reed = MathF.Tanh(reed * Drive * (0.5f + 0.5f * speaks) / MathF.Sqrt(phases.Length));
            open += (speaks - open) * 0.002f;
            var sound = 0.16f * reed;
            for (var k = 0; k < body.Length; k++) sound += body[k].Next(reed) * Body[k].Level * (k == 0 ? 1 : 0.35f + 0.65f * open);
            return low.Next(sound) * speaks * end;
        });
    }
}
