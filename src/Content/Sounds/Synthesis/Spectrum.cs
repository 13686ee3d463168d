namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>Which frequencies a sound is made of.</summary>
internal static class Spectrum
{
    private const int Size = 8192;

    /// <summary>Levels in decibels of the nine octaves around 63 Hz to 16 kHz.</summary>
    public static double[] Octaves(Take take)
    {
        var power = MeanPower(take);
        var hertz = Signal.Rate / (double)Size;
        return [.. Enumerable.Range(0, 9).Select(octave =>
        {
            var centre = 62.5 * (1 << octave);
            var sum = 1e-12;
            for (var i = 1; i < power.Length; i++)
                if (i * hertz >= centre / 1.414 && i * hertz < centre * 1.414) sum += power[i];
            return 10 * Math.Log10(sum);
        })];
    }

    private static double[] MeanPower(Take take)
    {
        var sum = new double[Size / 2];
        var count = 0;
        foreach (var channel in take.Channels)
        {
            for (var from = 0; from == 0 || from + Size <= channel.Length; from += Size / 2)
            {
                AddPower(channel, from, sum);
                count++;
            }
        }

        for (var i = 0; i < sum.Length; i++) sum[i] /= count;
        return sum;
    }

    private static void AddPower(float[] channel, int from, double[] sum)
    {
        var real = new double[Size];
        var imaginary = new double[Size];
        for (var i = 0; i < Size && from + i < channel.Length; i++)
            real[i] = channel[from + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Size));
        Transform(real, imaginary);
        for (var i = 0; i < sum.Length; i++) sum[i] += (real[i] * real[i] + imaginary[i] * imaginary[i]) * 16 / ((double)Size * Size);
    }

    /// <summary>The fast Fourier transform, in place.</summary>
    private static void Transform(double[] real, double[] imaginary)
    {
        var count = real.Length;
        for (int i = 1, j = 0; i < count; i++)
        {
            var bit = count >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i >= j) continue;
            (real[i], real[j]) = (real[j], real[i]);
            (imaginary[i], imaginary[j]) = (imaginary[j], imaginary[i]);
        }

        for (var length = 2; length <= count; length <<= 1)
        {
            var (sine, cosine) = Math.SinCos(-Math.Tau / length);
            for (var start = 0; start < count; start += length)
            {
                double turnReal = 1, turnImaginary = 0;
                for (var k = start; k < start + length / 2; k++)
                {
                    var other = k + length / 2;
                    var r = real[other] * turnReal - imaginary[other] * turnImaginary;
                    var i = real[other] * turnImaginary + imaginary[other] * turnReal;
                    (real[other], imaginary[other]) = (real[k] - r, imaginary[k] - i);
                    (real[k], imaginary[k]) = (real[k] + r, imaginary[k] + i);
                    (turnReal, turnImaginary) = (turnReal * cosine - turnImaginary * sine, turnReal * sine + turnImaginary * cosine);
                }
            }
        }
    }
}
