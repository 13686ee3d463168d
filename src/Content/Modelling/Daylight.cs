using static System.MathF;

namespace Duneshift.Content.Modelling;

/// <summary>
/// Calculates how much ambient light reaches each vertex of a model: little under a car or below a dashboard, much on a roof. It
/// traces rays through a coarse voxel grid of the model.
/// </summary>
internal sealed class Daylight
{
    private const float Cell = 0.04f;
    private const float Reach = 1.6f;
    private const int Rays = 64;
    private const float FarthestShadow = 4;

    /// <summary>Light reflected by the ground, relative to that of the sky.</summary>
    private const float GroundLight = 0.25f;

    private static readonly Vector3[] m_Directions =
    [
        .. Enumerable.Range(0, Rays).Select(i =>
        {
            var y = 1 - (2 * i + 1f) / Rays;
            var (sin, cos) = SinCos(i * 2.39996323f);
            var radius = Sqrt(1 - y * y);
            return new Vector3(radius * cos, y, radius * sin);
        }),
    ];

    private readonly Vector3 m_From;
    private readonly (int X, int Y, int Z) m_Size;
    private readonly bool[] m_IsSolid;

    /// <param name="drafts">Everything that blocks light, including the drafts to be baked.</param>
    /// <param name="isClear">Whether light passes through a material.</param>
    public Daylight(IReadOnlyCollection<MeshDraft> drafts, Func<Engine.Drawing.Material, bool> isClear)
    {
        var (from, to) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var draft in drafts)
        foreach (var vertex in draft.Vertices)
            (from, to) = (Vector3.Min(from, vertex.Position), Vector3.Max(to, vertex.Position));
        m_From = from - new Vector3(Cell);
        var size = (to - m_From) / Cell;
        m_Size = ((int)size.X + 2, (int)size.Y + 2, (int)size.Z + 2);
        m_IsSolid = new bool[m_Size.X * m_Size.Y * m_Size.Z];
        foreach (var draft in drafts)
        foreach (var (material, part) in draft.Parts)
        {
            if (isClear(material)) continue;
            for (var i = 0; i < part.Count; i += 3) Fill(draft, part[i], part[i + 1], part[i + 2]);
        }
    }

    /// <summary>Stores the light in a draft's vertices.</summary>
    /// <param name="scattered">Share of the light that is scattered everywhere.</param>
    public void Bake(MeshDraft draft, float scattered = 0.15f)
    {
        var openness = new float[draft.Vertices.Length];
        Parallel.For(0, openness.Length, i => openness[i] = scattered + (1 - scattered) * At(draft.Vertices[i]));
        draft.Openness = openness;
    }

    /// <summary>Whether a ray that begins beside or below the model doesn't hit it.</summary>
    public bool Passes(Vector3 from, Vector3 direction)
    {
        const float step = Cell * 0.9f;
        for (var way = 0f; way < FarthestShadow; way += step)
        {
            var cell = (from + direction * way - m_From) / Cell;
            if (cell.Y >= m_Size.Y) return true;
            if (cell.X < 0 || cell.Y < 0 || cell.Z < 0 || cell.X >= m_Size.X || cell.Z >= m_Size.Z) continue;
            if (m_IsSolid[Index((int)cell.X, (int)cell.Y, (int)cell.Z)]) return false;
        }

        return true;
    }

    private float At(Vertex vertex)
    {
        // From within a part that sticks out nearby, such as a splitter, no light would be seen at all.
        var start = vertex.Position + vertex.Normal * (Cell * 2);
        if (IsSolidAt(start)) start += vertex.Normal * Cell;
        var (light, all) = (0f, 0f);
        foreach (var direction in m_Directions)
        {
            var facing = Vector3.Dot(direction, vertex.Normal);
            if (facing <= 0.05f) continue;
            var share = facing * (0.4f + 0.6f * MathF.Max(0, direction.Y));
            all += share;
            light += share * Follow(start, direction);
        }

        return light / all;
    }

    private float Follow(Vector3 from, Vector3 direction)
    {
        const float step = Cell * 0.9f;
        for (var way = 0f; way < Reach; way += step)
        {
            var point = from + direction * way;
            if (point.Y < 0) return way > 0.5f ? GroundLight : GroundLight * way * 2;
            var cell = (point - m_From) / Cell;
            var (x, y, z) = ((int)cell.X, (int)cell.Y, (int)cell.Z);
            if (cell.X < 0 || cell.Y < 0 || cell.Z < 0 || x >= m_Size.X || y >= m_Size.Y || z >= m_Size.Z) break;
            if (m_IsSolid[Index(x, y, z)]) return 0;
        }

        return direction.Y < -0.05f ? GroundLight : 1;
    }

    private bool IsSolidAt(Vector3 point)
    {
        var cell = (point - m_From) / Cell;
        var (x, y, z) = ((int)cell.X, (int)cell.Y, (int)cell.Z);
        return cell is { X: >= 0, Y: >= 0, Z: >= 0 } && x < m_Size.X && y < m_Size.Y && z < m_Size.Z && m_IsSolid[Index(x, y, z)];
    }

    private void Fill(MeshDraft draft, uint a, uint b, uint c)
    {
        var (p, q, r) = (draft.Vertices[(int)a].Position, draft.Vertices[(int)b].Position, draft.Vertices[(int)c].Position);
        var steps = 1 + (int)(MathF.Max(Vector3.Distance(p, q), MathF.Max(Vector3.Distance(q, r), Vector3.Distance(r, p))) / (Cell * 0.6f));
        for (var i = 0; i <= steps; i++)
        for (var j = 0; j <= steps - i; j++)
        {
            var cell = (p + (q - p) * ((float)i / steps) + (r - p) * ((float)j / steps) - m_From) / Cell;
            m_IsSolid[Index((int)cell.X, (int)cell.Y, (int)cell.Z)] = true;
        }
    }

    private int Index(int x, int y, int z) => (z * m_Size.Y + y) * m_Size.X + x;
}
