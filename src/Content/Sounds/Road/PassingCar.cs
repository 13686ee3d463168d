using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Road;

/// <summary>
/// A passing car, simulated from its path: the delay of the sound shifts the pitch, its level falls with distance, and the treble
/// is muffled while the car approaches.
/// </summary>
internal static class PassingCar
{
    /// <summary>Seconds until it is beside the listener, and until it is gone.</summary>
    private const float Side = 0.75f;

    private const float SpeedOfSound = 343;
    private const int MostDelay = 12000;

    /// <param name="closing">The relative speed of the cars in m/s.</param>
    /// <param name="beside">The distance between them in metres when they are side by side.</param>
    /// <param name="engineHertz">The pitch of the engine's tone, on which the Doppler shift is heard most clearly.</param>
    public static Take Pass(float closing, float beside, float engineHertz)
    {
        var source = Source(engineHertz);
        var shaded = 0f;
        var buffet = Filter.Band(58, 0.8);
        var buffetNoise = new Noise(42);
        return Take.Mono(Side * 2, (i, t) =>
        {
            var ahead = closing * (Side - t);
            var distance = MathF.Sqrt(ahead * ahead + beside * beside);
            var nearness = beside / distance;
            var place = i + MostDelay - distance / SpeedOfSound * Signal.Rate;
            var index = Math.Clamp((int)place, 0, source.Length - 2);
            var heard = source[index] + (place - index) * (source[index + 1] - source[index]);
            var openness = 1 - MathF.Exp(-MathF.Tau * (900 + 9000 * nearness + (ahead < 0 ? 1500 : 0)) / Signal.Rate);
            shaded += openness * (heard - shaded);
            return shaded * MathF.Pow(nearness, 1.15f)
                + buffet.Next(buffetNoise.White()) * 1.3f * nearness * nearness * nearness * closing / 40;
        }).Edges(60, 120);
    }

    private static float[] Source(float engineHertz)
    {
        var samples = new float[Signal.Samples(Side * 2) + MostDelay * 2];
        var noise = new Noise(41);
        Filter low = Filter.Band(95, 1), middle = Filter.Band(420, 0.7), tread = Filter.Band(1150, 0.7);
        Filter hiss = Filter.Band(3800, 0.7), engine = Filter.Low(1100, 0.9);
        double phase = 0, advance = engineHertz / Signal.Rate;
        for (var i = 0; i < samples.Length; i++)
        {
            var white = noise.White();
            phase += advance;
            samples[i] = low.Next(white) * 1.6f + middle.Next(white) * 1.1f + tread.Next(white) * 0.9f + hiss.Next(white) * 0.25f
                + engine.Next(0.5f * Signal.Saw(phase, advance) + 0.3f * Signal.Saw(phase * 0.5, advance / 2));
        }

        return samples;
    }
}
