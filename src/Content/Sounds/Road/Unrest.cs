namespace Duneshift.Content.Sounds.Road;

/// <summary>Slow changes of strength for loops, made of waves that fit a whole number of times.</summary>
internal static class Unrest
{
    public static float At(int index, int length, float depth, params ReadOnlySpan<int> waves)
    {
        var sum = 0f;
        for (var k = 0; k < waves.Length; k++)
            sum += MathF.Sin(MathF.Tau * ((float)((long)index * waves[k] % length) / length + 0.37f * k));
        return 1 + depth * sum / MathF.Sqrt(waves.Length);
    }
}
