namespace Duneshift.Content.Modelling;

/// <summary>Random numbers that are the same in every build.</summary>
internal sealed class Dice(int seed)
{
    private readonly Random m_Random = new(seed);

    /// <summary>From 0 to 1.</summary>
    public float Next() => m_Random.NextSingle();

    public float Range(float from, float to) => from + (to - from) * m_Random.NextSingle();

    /// <summary>A whole number from 0 up to, but not including, the given one.</summary>
    public int Below(int limit) => m_Random.Next(limit);

    public bool Chance(float share) => m_Random.NextSingle() < share;

    public float Side() => m_Random.Next(2) * 2 - 1;

    public T Pick<T>(ReadOnlySpan<T> from) => from[m_Random.Next(from.Length)];

    public Vector3 Direction()
    {
        var y = Range(-1, 1);
        var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
        return new Vector3(cos, 0, sin) * MathF.Sqrt(1 - y * y) + new Vector3(0, y, 0);
    }
}
