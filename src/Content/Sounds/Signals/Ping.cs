/*
 * Computes one sample of a decaying sine from the time alone; times up to zero are silent, so
 * callers delay a tone by subtracting.
 */
using Duneshift.Content.Sounds.Synthesis;

namespace Duneshift.Content.Sounds.Signals;

internal static class Ping
{
    /// <summary>A struck tone with a soft start.</summary>
    public static float At(float time, double note, float ring, float attack = 0.002f)
    {
        if (time <= 0) return 0;
        var rise = time < attack ? 0.5f - 0.5f * MathF.Cos(MathF.PI * time / attack) : 1;
        return Signal.Sine(Signal.Hertz(note) * time) * MathF.Exp(-time / ring) * rise;
    }
}
