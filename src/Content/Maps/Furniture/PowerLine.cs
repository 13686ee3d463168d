using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Furniture;

/// <summary>Wooden poles with wires between them, which also continue across the borders of stages.</summary>
internal static class PowerLine
{
    private const float Spacing = 50;
    private const int Pieces = 7;

    private static readonly Vector2[] m_Wires = [new(-1.2f, 8.45f), new(-0.5f, 8.45f), new(0.5f, 8.45f), new(1.2f, 8.45f)];

    /// <summary>
    /// The far shape is thicker, since thin bars would be there in one picture and gone in the next. It also casts the shadows: with
    /// insulators they would look like combs on the road.
    /// </summary>
    public static Thing Pole { get; } = new("Pole", Model(), "Furniture") { Far = (Wood(5, 1.5f), 60) };

    /// <param name="gap">Half the length of a stretch in the middle of the stage where the line runs underground.</param>
    public static void Hang(Site site, float x, float gap = 0)
    {
        for (var z = -StageBuilder.Half + Spacing / 2; z < StageBuilder.Half; z += Spacing)
        {
            if (MathF.Abs(z) < gap) continue;
            site.Stand(Pole, x, z);
            if (MathF.Abs(z + Spacing) < gap) continue;
            var from = site.Height(x, z);
            // All stages begin alike, so the next one's first pole is known.
            var next = z + Spacing < StageBuilder.Half ? site.Height(x, z + Spacing)
                : site.Height(x, z + Spacing - StageBuilder.Length);
            foreach (var wire in m_Wires)
                HangWire(site.Stage.Chunk("Wires", z), new Vector3(x + wire.X, from + wire.Y, z),
                    new Vector3(x + wire.X, next + wire.Y, z + Spacing));
        }
    }

    /// <summary>Moves a place along the road so far away from the nearest pole that a tree there doesn't swallow it.</summary>
    public static float BesidePole(float z)
    {
        const float room = 5;
        var pole = (MathF.Floor(z / Spacing) + 0.5f) * Spacing;
        return z < pole ? MathF.Min(z, pole - room) : MathF.Max(z, pole + room);
    }

    private static void HangWire(MeshBuilder mesh, Vector3 from, Vector3 to)
    {
        var along = Vector3.Normalize(to - from);
        for (var i = 0; i <= Pieces; i++)
        {
            var way = i / (float)Pieces;
            var place = Vector3.Lerp(from, to, way) - new Vector3(0, 1.1f * 4 * way * (1 - way), 0);
            var corner = mesh.Corner(place, along, new Vector2(-1, 0));
            mesh.Corner(place, along, new Vector2(1, 0));
            if (i == 0) continue;
            mesh.Triangle(corner - 2, corner - 1, corner + 1);
            mesh.Triangle(corner - 2, corner + 1, corner);
        }
    }

    private static MeshBuilder Model()
    {
        var mesh = Wood(7, 1);
        mesh.Use(0xC9CCC8);
        foreach (var wire in m_Wires) mesh.Tube(new Vector3(wire.X, 8.25f, 0), new Vector3(wire.X, 8.45f, 0), 0.05f, 0.04f, 5);
        return mesh;
    }

    private static MeshBuilder Wood(int sides, float thickness)
    {
        var mesh = new MeshBuilder();
        mesh.Use(0x6E5236);
        mesh.Tube(new Vector3(0, -0.4f, 0), new Vector3(0, 9, 0), 0.15f * thickness, 0.11f * thickness, sides);
        foreach (var (y, reach) in (ReadOnlySpan<(float, float)>)[(8.18f, 1.35f), (7.27f, 0.9f)])
        {
            var half = new Vector3(reach, 0.08f * thickness, 0.06f);
            mesh.Box(new Vector3(0, y, 0) - half, new Vector3(0, y, 0) + half, withBottom: true);
        }

        return mesh;
    }
}
