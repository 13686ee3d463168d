namespace Duneshift.Content.Maps.Pictures;

/// <summary>A plane broken into irregular cells around scattered points; repeats at 1 in both directions.</summary>
internal sealed class Cells
{
    private readonly int m_Count;
    private readonly (Vector2 Point, float Value)[] m_Points;

    public Cells(int seed, int count)
    {
        m_Count = count;
        var random = new Random(seed);
        m_Points = new (Vector2, float)[count * count];
        for (var i = 0; i < m_Points.Length; i++)
            m_Points[i] = (new Vector2(i % count + random.NextSingle(), i / count + random.NextSingle()), random.NextSingle());
    }

    /// <summary>The distances to the two nearest points, and a random value from 0 to 1 for the nearest one's cell.</summary>
    public (float Nearest, float Second, float Value) At(float u, float v)
    {
        var place = new Vector2(u, v) * m_Count;
        var (column, row) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        var (nearest, second, value) = (float.MaxValue, float.MaxValue, 0f);
        for (var y = row - 1; y <= row + 1; y++)
        {
            for (var x = column - 1; x <= column + 1; x++)
            {
                var (wrappedX, wrappedY) = (Wrap(x), Wrap(y));
                var (point, pointValue) = m_Points[wrappedX + wrappedY * m_Count];
                var distance = Vector2.Distance(place, point + new Vector2(x - wrappedX, y - wrappedY));
                if (distance < nearest) (nearest, second, value) = (distance, nearest, pointValue);
                else if (distance < second) second = distance;
            }
        }

        return (nearest / m_Count, second / m_Count, value);
    }

    private int Wrap(int cell) => (cell % m_Count + m_Count) % m_Count;
}
