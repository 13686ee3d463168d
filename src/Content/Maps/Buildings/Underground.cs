/*
 * Models a straight tunnel centred on the origin with the road along z: Tube makes the inside,
 * Portals the fronts at both mouths and the ground above. The two are separate meshes which fit
 * together only if they get the same length and are placed at the same spot, since both take the
 * cross-section from Side and Top.
 */
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>A closed stretch of road under the city.</summary>
internal static class Underground
{
    private const float Side = 7.3f;
    private const float Top = 5.7f;

    /// <summary>Walls and ceiling from the inside; the surface "Tunnel" adds tiles, lamps and their light.</summary>
    public static MeshBuilder Tube(float length)
    {
        var mesh = new MeshBuilder { Color = new Vector4(0.15f, 1, 1, 1) };
        const float step = 12;
        // Segments are always 12 long, so the length should be a multiple of that. With 100, the
        // ninth would run from 46 to 58, past the end at 50.
        for (var z = -length / 2; z < length / 2; z += step)
        {
            Vector3 At(float x, float y, float way) => new(x, y, z + way);
            mesh.Quad(At(-Side, 0, 0), At(-Side, Top, 0), At(-Side, Top, step), At(-Side, 0, step));
            // The corners run the other way along z than on the left wall, so that both face
            // inwards.
            mesh.Quad(At(Side, 0, step), At(Side, Top, step), At(Side, Top, 0), At(Side, 0, 0));
            mesh.Quad(At(-Side, Top, 0), At(Side, Top, 0), At(Side, Top, step), At(-Side, Top, step));
            // The barrier leans back by 0.25 up to 0.85, and the two flat quads at that height
            // close the gap to the wall.
            const float kerb = StageBuilder.BarrierFace;
            mesh.Quad(At(-kerb, 0, 0), At(-kerb - 0.25f, 0.85f, 0), At(-kerb - 0.25f, 0.85f, step), At(-kerb, 0, step));
            mesh.Quad(At(kerb, 0, step), At(kerb + 0.25f, 0.85f, step), At(kerb + 0.25f, 0.85f, 0), At(kerb, 0, 0));
            mesh.Quad(At(-Side, 0.85f, 0), At(-Side, 0.85f, step), At(-kerb - 0.25f, 0.85f, step), At(-kerb - 0.25f, 0.85f, 0));
            mesh.Quad(At(kerb + 0.25f, 0.85f, 0), At(kerb + 0.25f, 0.85f, step), At(Side, 0.85f, step), At(Side, 0.85f, 0));
        }

        // Fans in pairs under the ceiling.
        for (var z = 30 - length / 2; z < length / 2 - 10; z += 68) foreach (var x in (ReadOnlySpan<float>)[-0.8f, 0.8f])
            mesh.Tube(new Vector3(x, Top - 0.75f, z + 3.4f), new Vector3(x, Top - 0.75f, z), 0.52f, 0.52f, 10, withEnd: true);
        return mesh;
    }

    /// <summary>The fronts around both mouths, and the lawn on top.</summary>
    public static MeshBuilder Portals(float length)
    {
        var mesh = new MeshBuilder();
        const float width = 13;
        // They cover the ends of the walls, which would show through in the same place.
        const float opening = Side - 0.05f;
        foreach (var end in (ReadOnlySpan<float>)[-1, 1])
        {
            var z = end * length / 2;
            mesh.Use(0xA7A297);
            mesh.Box(new Vector3(-width, Top - 0.1f, z - 0.5f), new Vector3(width, Top + 2, z + 0.5f), withBottom: true);
            mesh.Box(new Vector3(-width, 0, z - 0.5f), new Vector3(-opening, Top, z + 0.5f));
            mesh.Box(new Vector3(opening, 0, z - 0.5f), new Vector3(width, Top, z + 0.5f));
            mesh.Use(0xE8B23A);
            // Stands out 0.06 from the front on either side, so the two surfaces never coincide.
            mesh.Box(new Vector3(-Side, Top - 0.45f, z - 0.56f), new Vector3(Side, Top - 0.1f, z + 0.56f), withBottom: true);
        }

        mesh.Use(0x6B7A4E);
        // Lies 1.2 below the upper edge of the fronts, which therefore show as a low wall above
        // the lawn.
        mesh.Quad(new Vector3(-width, Top + 0.8f, -length / 2), new Vector3(-width, Top + 0.8f, length / 2),
            new Vector3(width, Top + 0.8f, length / 2), new Vector3(width, Top + 0.8f, -length / 2));
        return mesh;
    }
}
