using Duneshift.Engine.Hosting;

namespace Duneshift.Engine;

/// <summary>The one source of chance in the game. The host seeds it, so a test sees the same race each time.</summary>
public static class Chance
{
    private static Random m_Random = new();

    static Chance() => HostReset.Register(() => m_Random = new Random());

    /// <summary>Uniform from 0 to 1, both ends possible.</summary>
    public static float Value => m_Random.Next(0x1000001) / (float)0x1000000;

    /// <summary>A whole number from the first up to, but not including, the second.</summary>
    public static int Range(int from, int below) => below <= from ? from : m_Random.Next(from, below);

    public static float Range(float from, float to) => from + (to - from) * Value;

    public static void Seed(int seed) => m_Random = new Random(seed);
}
