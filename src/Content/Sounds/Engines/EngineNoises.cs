using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Engines;

/// <summary>The sounds of an engine apart from the combustion.</summary>
internal static class EngineNoises
{
    /// <summary>
    /// The tones of an electric motor and its gear. All of them scale with the speed, so one loop, played faster or slower, is
    /// enough. Recorded at 50 turns per second.
    /// </summary>
    public static Take Motor()
    {
        (int Order, float Level)[] tones = [(8, 0.30f), (16, 0.22f), (23, 0.16f), (24, 0.50f), (25, 0.16f), (48, 0.14f), (72, 0.05f)];
        var take = Take.Mono(2, (i, t) =>
        {
            var sum = 0f;
            foreach (var (order, level) in tones)
                sum += level * MathF.Sin((float)(order * 50.0 * i / Signal.Rate % 1) * MathF.Tau + order);
            return sum * (1 + 0.12f * MathF.Sin(MathF.Tau * 3 * t));
        });
        return new Take(take.Left) { Loops = true };
    }

    /// <summary>A turbine's tone at 1 kHz with a breath of noise around it.</summary>
    public static Take Turbine()
    {
        var loop = Take.Loop(1, length =>
        {
            var band = Filter.Band(1000, 12);
            return (left, _) =>
            {
                var noise = new Noise(3);
                for (var i = 0; i < length; i++)
                    left[i] = 0.6f * MathF.Sin(MathF.Tau * 1000 * i / length) + 2.5f * band.Next(noise.White());
            };
        });
        return new Take(loop.Left) { Loops = true };
    }

    /// <summary>A bang after a gear change, when unburnt fuel ignites in the exhaust.</summary>
    public static Take ShiftPop()
    {
        var noise = new Noise(4);
        Filter pipe = Filter.Band(190, 1.3), crack = Filter.Band(950, 0.8), low = Filter.High(90);
        return Take.Mono(0.22, (_, t) =>
        {
            var white = noise.White();
            var fade = MathF.Min(1, t / 0.0015f) * MathF.Exp(-t / 0.022f);
            return low.Next(MathF.Tanh(pipe.Next(fade * (0.4f + white)) * 2.6f + crack.Next(white * fade) * 1.5f));
        }).Edges(0.5, 30);
    }

    /// <summary>
    /// The flutter of compressed air that flows back through the turbine when the throttle closes; it slows down.
    /// </summary>
    public static Take Flutter()
    {
        var noise = new Noise(6);
        Filter low = Filter.Band(1250, 1.4), high = Filter.Band(3600, 0.9);
        var beat = 0.0;
        return Take.Mono(0.75, (_, t) =>
        {
            beat += (30 - 17 * t / 0.75) / Signal.Rate;
            var within = (float)(beat % 1);
            var chop = MathF.Min(1, within / 0.12f) * MathF.Exp(-within * 3.2f);
            var white = noise.White() * chop * MathF.Exp(-t / 0.28f);
            return low.Next(white) * 1.6f + high.Next(white) * 0.7f;
        }).Edges(4, 80);
    }
}
