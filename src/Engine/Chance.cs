using Duneshift.Engine.Hosting;

namespace Duneshift.Engine;

/// <summary>The game's only source of random numbers. A test seeds it through the host, so that every run is the same.</summary>
public static class Chance
{
    private static Random m_Random = new();

    static Chance() => HostReset.Register(() => m_Random = new Random());

    /// <summary>Uniform from 0 to 1, both inclusive.</summary>
    public static float Value => m_Random.Next(0x1000001) / (float)0x1000000;

    /// <summary>A whole number from the first up to, but not including, the second.</summary>
    public static int Range(int from, int below) => below <= from ? from : m_Random.Next(from, below);

    public static float Range(float from, float to) => from + (to - from) * Value;

    public static void Seed(int seed) => m_Random = new Random(seed);
}
