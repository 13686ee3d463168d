namespace Duneshift.Game.Core.Helpers;

/// <summary>A moving average over the last values; those still missing count as 0.</summary>
public sealed class Smoother(int size)
{
    private readonly float[] mValues = new float[size];
    private int mIndex;

    public void AddValue(float value)
    {
        mValues[mIndex] = value;
        mIndex = (mIndex + 1) % mValues.Length;
    }

    public float GetSmoothValue()
    {
        var sum = 0f;
        foreach (var value in mValues) sum += value;
        return sum / mValues.Length;
    }
}
