namespace Duneshift.Game.Vehicles.Remote;

/// <summary>A weighted average over the last values.</summary>
public sealed class WeightedValue(int size)
{
    private readonly Smoother m_Values = new(size);

    /// <param name="value">The newest value.</param>
    /// <param name="weight">From 0 for one entry to 1 for all.</param>
    public void AddWeightedValue(float value, float weight)
    {
        for (var left = (int)((size - 1) * weight) + 1; left > 0; left--) m_Values.AddValue(value);
    }

    public float GetWeightedValue() => m_Values.GetSmoothValue();
}
