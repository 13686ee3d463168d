using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Impacts;

/// <summary>The resonance of sheet metal and frames when they are struck; high tones fade first.</summary>
internal static class Panel
{
    /// <summary>Dense, inharmonic tones; the higher they are, the sooner they fade.</summary>
    /// <param name="step">Ratio from one tone to the next.</param>
    /// <param name="tilt">How much weaker the high ones are.</param>
    public static Resonance[] Make(int count, float lowest, float step, float seconds, float tilt, uint seed)
    {
        var random = new Noise(seed);
        return [.. Enumerable.Range(0, count).Select(k =>
        {
            var hertz = lowest * MathF.Pow(step, k) * (1 + 0.07f * random.White());
            var ring = seconds * MathF.Pow(lowest / hertz, 0.75f) * (0.8f + 0.4f * random.Unit());
            return new Resonance(hertz, ring, MathF.Pow(lowest / hertz, tilt) * (0.6f + 0.4f * random.Unit()));
        })];
    }

    /// <summary>A single blow. A wide one is soft and only excites the low tones, a narrow one all of them.</summary>
    public static float Blow(float time, float width) =>
        time > 0 && time < width ? MathF.Sin(MathF.PI * time / width) * MathF.PI / 2 / (width * Signal.Rate) : 0;

    /// <summary>The blows of folding metal: about a hundred small ones that thin out.</summary>
    public static float[] Buckle(double seconds, float from, float perSecond, float fade, uint seed, float width = 0.00022f)
    {
        var blows = new float[Signal.Samples(seconds)];
        var random = new Noise(seed);
        var length = Signal.Samples(width);
        for (var time = from; time < seconds - 0.01;)
        {
            var faded = MathF.Exp(-(time - from) / fade);
            var force = faded * MathF.Pow(random.Unit(), 1.6f);
            var start = Signal.Samples(time);
            for (var k = 0; k < length; k++) blows[start + k] += force * MathF.Sin(MathF.PI * k / length) * MathF.PI / 2 / length;
            time += random.Wait(MathF.Max(2, perSecond * MathF.Exp(-(time - from) / fade)));
        }

        return blows;
    }

    /// <summary>A street around it: few late echoes, no long hall.</summary>
    public static Take Outdoors(this Take take, float wet, float seconds)
    {
        var room = new Room(0.85f, seconds, 3800);
        var result = new Take(new float[take.Length], new float[take.Length]);
        for (var i = 0; i < take.Length; i++)
        {
            float left = take.Left[i], right = (take.Right ?? take.Left)[i];
            var (echoLeft, echoRight) = room.Next(left, right);
            result.Left[i] = left + wet * echoLeft;
            result.Right![i] = right + wet * echoRight;
        }

        return result;
    }
}
