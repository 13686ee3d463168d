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

    /// <summary>The start of an engine: the starter turns it, it fires, revs up and settles.</summary>
    public static Take Start(EngineDesign design)
    {
        const float catches = 0.78f;
        var engine = new EngineModel(design, 5);
        var gears = Filter.Band(1450, 2.5);
        var noise = new Noise(6);
        var take = Take.Silence(2.9);
        float speed = 0, load = 0;
        double whine = 0, cycle = 0;
        for (var i = 0; i < take.Length; i++)
        {
            var time = i / (float)Signal.Rate;
            var since = time - catches;
            var runs = since > 0;
            cycle += speed / 120 * design.Cylinders / Signal.Rate;
            // The starter slows down before each piston's highest point.
            var squeeze = Signal.Sine(cycle);
            var wanted = runs
                ? design.IdleSpeed * (1.12f + 1.05f * MathF.Exp(-since / 0.38f) * MathF.Min(1, since / 0.16f))
                : 235 + 20 * squeeze;
            speed += (wanted - speed) * (runs ? 0.0007f : 0.002f);
            load += ((runs ? 0.10f + 0.55f * MathF.Exp(-since / 0.22f) : 0) - load) * 0.002f;
            engine.Speed = MathF.Max(60, speed);
            engine.Load = load;
            var (left, right) = engine.Next();

            var turns = speed * 1.9 / Signal.Rate;
            whine += turns;
            var starter = runs ? MathF.Exp(-since / 0.05f) : MathF.Min(1, time / 0.03f);
            var teeth = starter * 0.07f * gears.Next(1.2f * Signal.Saw(whine, turns) + 0.7f * noise.White() * (1 + 0.6f * squeeze));
            var body = (runs ? MathF.Min(1, since / 0.03f) : 0.35f) * 0.5f;
            take.Left[i] = left * body + teeth;
            take.Right![i] = right * body + teeth;
        }

        return take.Edges(3, 250);
    }
}
