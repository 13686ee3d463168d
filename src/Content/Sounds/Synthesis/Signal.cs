using Duneshift.Engine.Sounds;

namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>Measures and waves that every sound is made with.</summary>
internal static class Signal
{
    public const int Rate = Mixer.Rate;

    public static float Gain(double decibels) => (float)Math.Pow(10, decibels / 20);

    /// <summary>Frequency of a note counted in semitones, 69 being the A of 440 Hz.</summary>
    public static double Hertz(double note) => 440 * Math.Pow(2, (note - 69) / 12);

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    public static float Sine(double cycles) => MathF.Sin((float)(cycles - Math.Floor(cycles)) * MathF.Tau);

    /// <summary>A saw wave with a smoothed step, which avoids aliasing. Phase and advance are in cycles.</summary>
    public static float Saw(double phase, double advance)
    {
        phase -= Math.Floor(phase);
        var value = 2 * phase - 1;
        if (phase < advance)
        {
            var t = phase / advance;
            value -= t + t - t * t - 1;
        }
        else if (phase > 1 - advance)
        {
            var t = (phase - 1) / advance;
            value -= t * t + t + t + 1;
        }

        return (float)value;
    }

    public static float Pulse(double phase, double advance, double width) =>
        0.5f * (Saw(phase, advance) - Saw(phase + width, advance));
}
