using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Engines;

/// <summary>
/// An electric car's drive: magnets that hum, gears that whine, and a breath of cooling air. All tones follow the shaft; none of them
/// stands still, since steady ones would sound like a test signal.
/// </summary>
internal static class ElectricMotor
{
    /// <summary>Turns a minute at which the car creeps.</summary>
    public const float SlowestSpeed = 400;

    public const float TopSpeed = 9000;

    /// <summary>
    /// Tones by their waves in two turns, with their strength while coasting and what full power adds. Those of the magnets are low
    /// and full, those of the gears are high and thin.
    /// </summary>
    private static readonly (int Waves, float Coasting, float Power)[] m_Tones =
    [
        (4, 0.55f, 0.60f), (6, 0.25f, 0.45f), (8, 0.40f, 0.60f), (12, 0.20f, 0.45f), (16, 0.12f, 0.30f), (24, 0.08f, 0.22f),
        (46, 0.03f, 0.02f),
    ];

    /// <summary>In LUFS. It creeps almost without a sound.</summary>
    public static double Level(bool pulls, int place) => pulls ? 1.5 * place - 29 : 1.5 * place - 33;

    public static Take Loop(float speed, float load, float seconds, uint seed)
    {
        var (cycles, length) = EngineModel.WholeCycles(speed, seconds);
        var cabin = new Cabin();
        var air = Filter.Band(700, 0.6);
        var current = Filter.Band(2600, 1.5);
        return Take.Loop(length / (double)Signal.Rate, _ => (left, right) =>
        {
            var noise = new Noise(seed);
            for (var i = 0; i < length; i++)
            {
                var way = i / (double)length;
                var white = noise.White();
                var sound = Hum(way, cycles, load) + 0.4f * air.Next(white) * speed / TopSpeed + 0.12f * load * current.Next(white);
                (left[i], right[i]) = cabin.Next(MathF.Tanh(0.6f * sound), 0);
            }
        });
    }

    /// <param name="way">The place in the loop, from 0 to 1.</param>
    private static float Hum(double way, int cycles, float load)
    {
        var sum = 0f;
        for (var tone = 0; tone < m_Tones.Length; tone++)
        {
            var (waves, coasting, power) = m_Tones[tone];
            // Each tone swells and drifts at a pace of its own, a whole number of times, so that the loop has no seam.
            var swell = 1 + 0.3f * Signal.Sine(way * (2 + tone % 5) + 0.3 * tone);
            var drift = 0.05 * Signal.Sine(way * (3 + tone % 4) + 0.2 * tone);
            sum += (coasting + power * load) * swell * Signal.Sine(way * cycles * waves + drift);
        }

        return sum;
    }
}
