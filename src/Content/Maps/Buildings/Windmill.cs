/*
 * Models a windmill as two meshes, so that the sails can turn while the tower stands still. Sails
 * is centred on the origin and has to be placed at Hub, where the axle built by Tower ends.
 */
using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;

namespace Duneshift.Content.Maps.Buildings;

/// <summary>A white tower mill, seen above the trees from far away. Its front faces -z.</summary>
internal static class Windmill
{
    /// <summary>The point around which the sails turn.</summary>
    public static readonly Vector3 Hub = new(0, 11.4f, -3);

    public static MeshBuilder Tower()
    {
        var mesh = new MeshBuilder();
        mesh.Use(0x9A9285);
        // Starts 1.5 below the ground, so no gap opens on a slope.
        mesh.Tube(new Vector3(0, -1.5f, 0), new Vector3(0, 0.9f, 0), 3.5f, 3.35f, 12);
        mesh.Use(0xEAE4D6);
        mesh.Tube(new Vector3(0, 0.9f, 0), new Vector3(0, 10.4f, 0), 3.25f, 2.2f, 12);
        mesh.Use(0x6B4A38);
        mesh.Tube(new Vector3(0, 10.3f, 0), new Vector3(0, 11.9f, 0), 2.6f, 2.1f, 12);
        mesh.Tube(new Vector3(0, 11.9f, 0), new Vector3(0, 13.4f, 0), 2.1f, 0.2f, 12, withEnd: true);
        mesh.Use(0x4A3527);
        // Follows Hub, so the axle still meets the sails when that point is moved.
        mesh.Tube(new Vector3(0, Hub.Y, 0), Hub, 0.3f, 0.26f, 6);
        mesh.Box(new Vector3(-0.7f, 0, -3.5f), new Vector3(0.7f, 2.4f, -2.5f));
        mesh.Use(0x39434A);
        // The second number lies just outside the tapering wall: at 4.2 the tower's radius is
        // about 2.89, so 2.95 lets the window stand out slightly. One box reaches the front, the
        // other both sides; the back has none.
        foreach (var (y, wall) in (ReadOnlySpan<(float, float)>)[(4.2f, 2.95f), (7.4f, 2.6f)])
        {
            mesh.Box(new Vector3(-0.4f, y, -wall), new Vector3(0.4f, y + 1.1f, 0));
            mesh.Box(new Vector3(-wall, y, -0.4f), new Vector3(wall, y + 1.1f, 0.4f));
        }

        return mesh;
    }

    /// <summary>Four sails around the origin, turning about z.</summary>
    public static MeshBuilder Sails()
    {
        var mesh = new MeshBuilder();
        const float length = 7.6f;
        const float width = 1.7f;
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + 0.4f);
            // Turns a position along and beside the spar into x and y, so each sail is described
            // once and rotated by quarter turns.
            Vector3 At(float along, float aside, float z = 0) => new(cos * along - sin * aside, sin * along + cos * aside, z);
            mesh.Use(0x5A4130);
            mesh.Tube(At(0, 0), At(length, 0), 0.16f, 0.09f, 4);
            for (var rung = 0; rung <= 5; rung++)
            {
                var along = float.Lerp(1.6f, length - 0.1f, rung / 5f);
                mesh.Tube(At(along, 0, -0.06f), At(along, width + 0.05f, -0.06f), 0.05f, 0.05f, 3);
            }

            mesh.Use(0xE6DCC4);
            // The outer edge lies 0.25 further back than the spar, which gives the cloth a slant.
            var (a, b, c, d) = (At(1.6f, 0.1f), At(1.6f, width, 0.25f), At(length - 0.1f, width, 0.25f), At(length - 0.1f, 0.1f));
            mesh.Quad(a, b, c, d);
            mesh.Quad(d, c, b, a);
        }

        mesh.Use(0x4A3527);
        mesh.Tube(new Vector3(0, 0, 0.2f), new Vector3(0, 0, -0.4f), 0.42f, 0.34f, 8, withEnd: true);
        return mesh;
    }
}
