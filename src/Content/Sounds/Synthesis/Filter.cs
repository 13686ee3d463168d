/*
 * Implements a recursive filter whose factory methods turn a frequency, a sharpness and sometimes
 * a gain into six coefficients. The constructor divides them by out0, so Next needs only five.
 * Next carries two memories from sample to sample, so each channel needs its own instance, fed in
 * order.
 */
namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>A filter of second order with a fixed character.</summary>
internal sealed class Filter
{
    private readonly float m_In0;
    private readonly float m_In1;
    private readonly float m_In2;
    private readonly float m_Out1;
    private readonly float m_Out2;
    private float m_Memory1;
    private float m_Memory2;

    public Filter(double in0, double in1, double in2, double out0, double out1, double out2)
    {
        (m_In0, m_In1, m_In2) = ((float)(in0 / out0), (float)(in1 / out0), (float)(in2 / out0));
        (m_Out1, m_Out2) = ((float)(out1 / out0), (float)(out2 / out0));
    }

    public static Filter Low(double hertz, double sharpness = 0.707)
    {
        var (c, a) = Angle(hertz, sharpness);
        return new Filter((1 - c) / 2, 1 - c, (1 - c) / 2, 1 + a, -2 * c, 1 - a);
    }

    public static Filter High(double hertz, double sharpness = 0.707)
    {
        var (c, a) = Angle(hertz, sharpness);
        return new Filter((1 + c) / 2, -1 - c, (1 + c) / 2, 1 + a, -2 * c, 1 - a);
    }

    /// <summary>
    /// The centre frequency passes at a gain of 1, and a higher sharpness only narrows the band
    /// around it.
    /// </summary>
    public static Filter Band(double hertz, double sharpness)
    {
        var (c, a) = Angle(hertz, sharpness);
        return new Filter(a, 0, -a, 1 + a, -2 * c, 1 - a);
    }

    public static Filter Peak(double hertz, double sharpness, double decibels)
    {
        var (c, a) = Angle(hertz, sharpness);
        // The gain enters both above and below the fraction, hence 40 instead of 20: for 6 dB g is
        // about 1.41, and the centre is raised by g², about 2.
        var g = Math.Pow(10, decibels / 40);
        return new Filter(1 + a * g, -2 * c, 1 - a * g, 1 + a / g, -2 * c, 1 - a / g);
    }

    /// <summary>Raises or lowers everything below the frequency.</summary>
    public static Filter LowShelf(double hertz, double decibels) => Shelf(hertz, decibels, 1);

    /// <summary>Raises or lowers everything above the frequency.</summary>
    public static Filter HighShelf(double hertz, double decibels) => Shelf(hertz, decibels, -1);

    public float Next(float sample)
    {
        var result = m_In0 * sample + m_Memory1;
        // Needs the old m_Memory2, so it must run before the next line replaces it.
        m_Memory1 = m_In1 * sample - m_Out1 * result + m_Memory2;
        m_Memory2 = m_In2 * sample - m_Out2 * result;
        return result;
    }

    /// <summary>Low and high shelf differ only in the sign of the cosine.</summary>
    private static Filter Shelf(double hertz, double decibels, int side)
    {
        var (cosine, a) = Angle(hertz, 0.707);
        var c = cosine * side;
        var g = Math.Pow(10, decibels / 40);
        var r = 2 * Math.Sqrt(g) * a;
        return new Filter(
            g * (g + 1 - (g - 1) * c + r), side * 2 * g * (g - 1 - (g + 1) * c), g * (g + 1 - (g - 1) * c - r),
            g + 1 + (g - 1) * c + r, side * -2 * (g - 1 + (g + 1) * c), g + 1 + (g - 1) * c - r);
    }

    /// <summary>
    /// Frequencies are held between 5 and 22000 Hz, so a sweep beyond them stays at the limit.
    /// Sharpness is a divisor and must be above zero.
    /// </summary>
    private static (double Cosine, double Alpha) Angle(double hertz, double sharpness)
    {
        var angle = Math.Tau * Math.Clamp(hertz, 5, 22000) / Signal.Rate;
        return (Math.Cos(angle), Math.Sin(angle) / (2 * sharpness));
    }
}
