/*
 * Gathers changed areas and joins them as they come, so that the list stays short. Add joins where
 * that is cheap and otherwise appends; past MostAreas, JoinClosest merges the pair that wastes
 * least.
 */
namespace Duneshift.Engine.Interface;

/// <summary>A few areas that together cover everything that has changed and must be redrawn.</summary>
internal sealed class Damage
{
    private const int MostAreas = 10;

    private readonly List<Area> m_Areas = [];

    public List<Area> Areas => m_Areas;

    public void Add(Area area)
    {
        if (area.IsEmpty) return;
        for (var i = 0; i < m_Areas.Count; i++)
        {
            var joined = m_Areas[i].Join(area);
            // Only join two areas if that adds little to what must be redrawn.
            if (Measure(joined) > 1.2f * (Measure(m_Areas[i]) + Measure(area))) continue;
            m_Areas.RemoveAt(i);
            // Added anew, since the larger area may now be worth joining with others. The list is
            // one shorter each time, so this ends.
            Add(joined);
            return;
        }

        m_Areas.Add(area);
        if (m_Areas.Count > MostAreas) JoinClosest();
    }

    public void Clear() => m_Areas.Clear();

    private static float Measure(in Area area) => area.Width * area.Height;

    private void JoinClosest()
    {
        var (first, second, least) = (0, 1, float.MaxValue);
        for (var i = 0; i < m_Areas.Count; i++)
        {
            for (var k = i + 1; k < m_Areas.Count; k++)
            {
                // Negative where two areas overlap enough, so such pairs are joined first.
                var waste = Measure(m_Areas[i].Join(m_Areas[k])) - Measure(m_Areas[i]) - Measure(m_Areas[k]);
                if (waste >= least) continue;
                (first, second, least) = (i, k, waste);
            }
        }

        var joined = m_Areas[first].Join(m_Areas[second]);
        // The later index goes first, or removing the earlier one would shift it.
        m_Areas.RemoveAt(second);
        m_Areas.RemoveAt(first);
        Add(joined);
    }
}
