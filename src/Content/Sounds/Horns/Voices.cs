using Duneshift.Content.Sounds.Synthesis;
using Duneshift.Engine;

namespace Duneshift.Content.Sounds.Horns;

/// <summary>Horns that sound like something else: rubber balls, animals and thunder.</summary>
internal static class Voices
{
    /// <summary>A rubber ball with a reed: as the pressure falls, so does the pitch.</summary>
    public static Take RubberBulb(float seconds, float hertz)
    {
        var phase = 0.0;
        Filter low = Filter.Band(880, 4), middle = Filter.Band(1350, 5), high = Filter.Band(2700, 4);
        var noise = new Noise(3);
        return Take.Mono(seconds, (_, t) =>
        {
            var way = t / seconds;
            var advance = hertz * (0.86f + 0.16f * MathF.Sin(MathF.PI * MathF.Min(1, way * 1.25f))) / Signal.Rate;
            phase += advance;
            var reed = Signal.Pulse(phase, advance, 0.12) + 0.05f * noise.White();
            var sound = 1.6f * low.Next(reed) + 1.2f * middle.Next(reed) + 0.5f * high.Next(reed) + 0.12f * reed;
            return sound * MathF.Min(1, t / 0.012f) * MathF.Pow(MathF.Max(0, 1 - way), 0.6f);
        });
    }

    /// <summary>A single honk, whose pitch breaks upwards and then falls.</summary>
    public static Take Goose()
    {
        const float seconds = 0.42f;
        var phase = 0.0;
        MovingFilter throat = new(), beak = new();
        var noise = new Noise(9);
        return Take.Mono(seconds, (_, t) =>
        {
            var way = t / seconds;
            var cracked = way > 0.22f ? 1.34f : 1;
            var advance = 330 * cracked * (1 - 0.22f * way * way + 0.012f * noise.White()) / Signal.Rate;
            phase += advance;
            var cords = Signal.Pulse(phase, advance, 0.17) * (1 + 0.35f * noise.White());
            var open = MathF.Sin(MathF.PI * MathF.Min(1, way * 1.1f));
            var sound = 1.5f * throat.Band(cords, 780 + 420 * open, 4) + 1.1f * beak.Band(cords, 2100 + 500 * open, 5) + 0.1f * cords;
            return MathF.Tanh(1.6f * sound) * MathF.Min(1, t / 0.018f) * MathF.Min(1, (1 - way) / 0.25f);
        });
    }

    /// <summary>A slow call that rises from very low and hangs in the water.</summary>
    public static Take Whale()
    {
        const float seconds = 3.2f;
        double body = 0, song = 0;
        var breath = new MovingFilter();
        var noise = new Noise(13);
        return Take.Mono(seconds, (_, t) =>
        {
            var way = t / seconds;
            var hertz = 62 + 150 * Maths.Smooth(way) + 5 * MathF.Sin(MathF.Tau * 4.2f * t) * way;
            body += hertz / Signal.Rate;
            song += hertz * 2.51 / Signal.Rate;
            var sound = Signal.Sine(body) + 0.45f * Signal.Sine(2 * body + 0.15 * Signal.Sine(song)) + 0.25f * Signal.Sine(3 * body)
                + 0.18f * Signal.Sine(5 * body) + 0.5f * breath.Band(noise.White(), hertz * 6, 6);
            return MathF.Tanh(0.9f * sound) * MathF.Min(1, t / 0.35f) * MathF.Min(1, (1 - way) / 0.3f);
        });
    }

    /// <summary>Thunder that cracks, rolls and tumbles away.</summary>
    public static Take Thunder(float seconds)
    {
        var noise = new Noise(17);
        MovingFilter roll = new(), crack = new();
        var deep = Filter.Band(48, 0.8);
        float force = 0, next = 0, wanted = 1;
        return Take.Mono(seconds, (_, t) =>
        {
            if (t >= next)
            {
                // Many single cracks, since the sound of each part of the bolt arrives at its own time.
                wanted = (0.35f + 0.65f * noise.Unit()) * MathF.Exp(-t / (seconds * 0.42f));
                next = t + 0.05f + noise.Wait(7);
            }

            force += (wanted - force) * 0.0006f;
            var white = noise.White();
            var near = MathF.Exp(-t / 0.16f);
            return MathF.Tanh(force * (roll.Low(white, 190 + 900 * near, 0.8f) * 2.4f + deep.Next(white) * 7)
                + crack.Band(white, 1400 + 2600 * near, 0.6f) * near * 1.5f);
        });
    }
}
