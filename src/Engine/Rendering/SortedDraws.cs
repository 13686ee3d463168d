namespace Duneshift.Engine.Rendering;

/// <summary>The indexes of draws, sorted by keys.</summary>
internal sealed class SortedDraws
{
    private ulong[] m_Keys = new ulong[256];
    private int[] m_Numbers = new int[256];

    public int Count { get; private set; }

    public ReadOnlySpan<int> Order => m_Numbers.AsSpan(0, Count);

    /// <summary>Sorts by distance in a few steps, so that near things hide far ones, and then groups equal states.</summary>
    /// <param name="distance">0 for what is around the camera, such as the car's cabin, which hides the most. Less for small things
    /// in front of that.</param>
    public static ulong ByState(float distance, in DrawItem item) =>
        (distance < 0 ? 0ul : distance == 0 ? 1ul : distance < 15 ? 2ul : distance < 60 ? 3ul : distance < 500 ? 4ul : 5ul) << 60
        | ((ulong)item.Program.Number & 0xfff) << 48 | ((ulong)item.Material.Id & 0xffff) << 32
        | ((ulong)item.Mesh.Id & 0xfffff) << 12 | ((ulong)item.Part.Start / 3 & 0xfff);

    public static ulong FarFirst(float distance) => uint.MaxValue - (uint)(Math.Min(distance, 10_000) * 1000);

    public void Clear() => Count = 0;

    public void Add(ulong key, int number)
    {
        if (Count == m_Keys.Length)
        {
            Array.Resize(ref m_Keys, Count * 2);
            Array.Resize(ref m_Numbers, Count * 2);
        }

        m_Keys[Count] = key;
        m_Numbers[Count++] = number;
    }

    public void Sort() => Array.Sort(m_Keys, m_Numbers, 0, Count);
}
