/*
 * Simulates rain by striking resonators with thousands of short pulses. Loop first scatters the
 * drops over the roof and glass buffers with Fall, then Play builds the resonators and returns the
 * action that turns the buffers into sound. All drops must therefore have fallen before that
 * action runs. One random source serves the waits, the drops and finally the tuning, so an extra
 * draw anywhere changes everything after it.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Road;

/// <summary>Rain on the roof and the windscreen: few large drops, many small ones.</summary>
internal sealed class Rain
{
    /// <summary>
    /// Sets both the length of the loop and the time at which drops stop falling, so the two cannot
    /// drift apart.
    /// </summary>
    private const float Seconds = 9;
    private const float DropsPerSecond = 330;

    private readonly float[][] m_Roof;
    private readonly float[][] m_Glass;

    private Rain(int length)
    {
        m_Roof = [new float[length], new float[length]];
        m_Glass = [new float[length], new float[length]];
    }

    public static Take Loop() => Take.Loop(Seconds, length =>
    {
        var random = new Noise(31);
        var rain = new Rain(length);
        for (var time = random.Wait(DropsPerSecond); time < Seconds; time += random.Wait(DropsPerSecond)) rain.Fall(time, random);
        return rain.Play(random);
    });

    private void Fall(float time, Noise random)
    {
        // Small values are rare: a draw up to 0.02 gives the full size of 1, while 0.5 gives only
        // about 0.17.
        var size = MathF.Min(1, 0.10f / (random.Unit() + 0.08f));
        var pan = random.Unit();
        var onGlass = random.Unit() < 0.35f;
        var target = onGlass ? m_Glass : m_Roof;
        var start = Signal.Samples(time);
        // Large drops strike softer and so only excite the low tones.
        var width = (onGlass ? 3 : 6) + (int)(22 * size);
        // A half sine divided by its width, so its sum stays near 0.64 times the size factor
        // however long it lasts. The index wraps, which carries a drop at the end into the loop's
        // start.
        for (var k = 0; k < width; k++)
        {
            var blow = MathF.Pow(size, 0.55f) * MathF.Sin(MathF.PI * (k + 0.5f) / width) / width;
            var index = (start + k) % m_Roof[0].Length;
            // The squares of the two gains add up to 1, so a drop keeps its power wherever it
            // lands.
            target[0][index] += blow * MathF.Sqrt(1 - pan);
            target[1][index] += blow * MathF.Sqrt(pan);
        }
    }

    private Action<float[], float[]> Play(Noise random)
    {
        // Dense and heavily damped resonances, since a roof's lining stops any ringing.
        var roof = Enumerable.Range(0, 16)
            .Select(k => (Hertz: 150 * MathF.Pow(1.21f, k) * (1 + 0.08f * random.White()), Seconds: 0.05f * MathF.Pow(0.9f, k))).ToArray();
        // ToArray fixes the random detuning once. A lazy sequence would draw again for each bank,
        // and left and right would no longer share their modes.
        var pane = Enumerable.Range(0, 9)
            .Select(k => (Hertz: 1500 * MathF.Pow(1.22f, k) * (1 + 0.08f * random.White()), Seconds: 0.010f)).ToArray();
        // The right side uses the same modes 7 % higher, so equal drops still sound different in
        // each ear.
        Resonance[][] above = [Bank(roof, 1, 1), Bank(roof, 1, 1.07f)];
        Resonance[][] ahead = [Bank(pane, 1.3f, 1), Bank(pane, 1.3f, 1.07f)];
        Stereo far = new(() => Filter.Band(3400, 0.5)), near = new(() => Filter.Band(520, 0.6));
        return (left, right) =>
        {
            Noise[] own = [new(32), new(33)];
            for (var i = 0; i < left.Length; i++)
            {
                for (var side = 0; side < 2; side++)
                {
                    var pink = own[side].Pink();
                    var drops = Resonance.Ring(above[side], m_Roof[side][i]) + Resonance.Ring(ahead[side], m_Glass[side][i]);
                    (side == 0 ? left : right)[i] = drops * 0.9f
                        + far[side].Next(pink) * 0.16f * Unrest.At(i, left.Length, 0.12f, 4, 7, 13) + near[side].Next(pink) * 0.10f;
                }
            }
        };
    }

    /// <summary>
    /// Higher modes get more gain: factor 1 at 500 Hz, about 2.1 at 4000 Hz. It is taken from the
    /// unstretched pitch, so both sides stay equally loud.
    /// </summary>
    private static Resonance[] Bank((float Hertz, float Seconds)[] modes, float gain, float stretch) =>
        [.. modes.Select(m => new Resonance(m.Hertz * stretch, m.Seconds, gain * MathF.Pow(m.Hertz / 500, 0.35f)))];
}
