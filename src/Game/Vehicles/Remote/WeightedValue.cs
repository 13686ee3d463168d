namespace Duneshift.Game.Vehicles.Remote;

/// <summary>A weighted average over the last values.</summary>
public sealed class WeightedValue(int size)
{
    private readonly float[] m_WeightedValues = new float[size];
    private int m_WeightedValuesIndex;

    /// <param name="value">The newest value.</param>
    /// <param name="weight">From 0 for one entry to 1 for all.</param>
    public void AddWeightedValue(float value, float weight)
    {
        for (var left = (int)((size - 1) * weight) + 1; left > 0; left--)
        {
            m_WeightedValues[m_WeightedValuesIndex] = value;
            m_WeightedValuesIndex = (m_WeightedValuesIndex + 1) % size;
        }
    }

    public float GetWeightedValue()
    {
        var sum = 0f;
        foreach (var value in m_WeightedValues) sum += value;
        return sum / size;
    }
}
