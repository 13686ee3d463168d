namespace Duneshift.Game.Race.Interface;

/// <summary>
/// How a pane breaks around a blow: rays run out from it, joined by rings. Places without a crack between them are one shard.
/// Lengths are canvas units from the blow, y down.
/// </summary>
internal sealed class ShardNet
{
    public const int Rays = 26;

    /// <summary>Every so many rays one reaches the frame.</summary>
    private const int LongRay = 3;

    private static readonly float[] m_Radii = [0, 16, 36, 64, 104, 165, 260, 420, 700, 1150, 2300];

    /// <summary>How much of each ring is broken; the outermost is the frame.</summary>
    private static readonly float[] m_BrokenShare = [0, 1, 0.95f, 0.85f, 0.75f, 0.62f, 0.5f, 0.42f, 0.3f, 0.15f, 0];

    private readonly Vector2[,] m_Corners = new Vector2[Rings + 1, Rays];
    private readonly int[] m_Shards = new int[Rings * Rays];
    private readonly Vector3[] m_Looks = new Vector3[Rings * Rays];

    public ShardNet()
    {
        // The same cracks each time, without disturbing the game's own chance.
        var chance = new Random(7);
        for (var ray = 0; ray < Rays; ray++)
        {
            var angle = (ray + 0.8f * (chance.NextSingle() - 0.5f)) * MathF.Tau / Rays;
            for (var ring = 1; ring <= Rings; ring++) m_Corners[ring, ray] = PlaceCorner(chance, ring, angle);
        }

        for (var i = 0; i < m_Shards.Length; i++) m_Shards[i] = i;
        for (var ray = 0; ray < Rays; ray++)
        {
            var end = ray % LongRay == 0 ? Rings : chance.Next(4, Rings);
            for (var ring = end; ring < Rings; ring++) Join(Cell(ring, ray), Cell(ring, ray - 1));
            for (var ring = 1; ring < Rings; ring++)
                if (chance.NextSingle() >= m_BrokenShare[ring]) Join(Cell(ring, ray), Cell(ring - 1, ray));
        }

        for (var i = 0; i < m_Looks.Length; i++) m_Looks[i] = Look(chance, ring: i / Rays);
    }

    public static int Rings => m_Radii.Length - 1;

    /// <summary>A corner of the net; ring 0 is the blow itself.</summary>
    public Vector2 Corner(int ring, int ray) => m_Corners[ring, ray % Rays];

    /// <summary>What the shard does to the view behind it, from -1 to 1: moves it to the right and down, and catches light.</summary>
    /// <param name="ring">The place between this ring and the next.</param>
    /// <param name="ray">Between this ray and the next.</param>
    public Vector3 LookAt(int ring, int ray) => m_Looks[ShardAt(ring, ray)];

    public int ShardAt(int ring, int ray) => Find(Cell(ring, ray));

    private static Vector2 PlaceCorner(Random chance, int ring, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle + 0.1f * (chance.NextSingle() - 0.5f));
        return new Vector2(cos, sin) * m_Radii[ring] * (1 + 0.4f * (chance.NextSingle() - 0.5f));
    }

    /// <summary>The farther from the blow, the less a shard was turned.</summary>
    private static Vector3 Look(Random chance, int ring)
    {
        var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
        return new Vector3(cos, sin, chance.NextSingle() * 2 - 1) * (0.5f + 0.5f * chance.NextSingle()) / (1 + 0.32f * ring);
    }

    private static int Cell(int ring, int ray) => ring * Rays + (ray + Rays) % Rays;

    private void Join(int one, int other) => m_Shards[Find(one)] = Find(other);

    private int Find(int cell)
    {
        while (m_Shards[cell] != cell) cell = m_Shards[cell];
        return cell;
    }
}
