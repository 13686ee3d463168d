using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps.Course;

/// <summary>The obstacles of challenges. Their origin is a metre above the road.</summary>
internal static class Obstacles
{
    private const int ObstacleLayer = 19;
    private const float Floor = -1;

    /// <summary>Striped boards with warning lamps, as before road works.</summary>
    public static SceneObject Barricade()
    {
        var mesh = new MeshBuilder();
        foreach (var x in (ReadOnlySpan<float>)[-0.95f, 0.95f])
        {
            mesh.Use(0x55585C);
            mesh.Box(new Vector3(x - 0.04f, Floor, -0.35f), new Vector3(x + 0.04f, Floor + 0.08f, 0.35f));
            mesh.Box(new Vector3(x - 0.04f, Floor, -0.04f), new Vector3(x + 0.04f, 0.15f, 0.04f));
        }

        foreach (var y in (ReadOnlySpan<float>)[-0.45f, -0.05f])
        {
            for (var i = 0; i < 8; i++)
            {
                mesh.Use(i % 2 == 0 ? 0xD6342A : 0xF1F0EA);
                var x = -1.1f + i * 0.275f;
                mesh.Box(new Vector3(x, y, -0.07f), new Vector3(x + 0.275f, y + 0.24f, -0.04f));
            }
        }

        return Obstacle("Obstacle0", mesh, new Vector3(2.2f, 1.3f, 0.5f), new Vector3(-0.95f, 0.24f, 0), new Vector3(0.95f, 0.24f, 0));
    }

    public static SceneObject Drums()
    {
        var mesh = new MeshBuilder();
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.62f, 0), (0, -0.25f), (0.62f, 0.05f)])
        {
            for (var ring = 0; ring < 4; ring++)
            {
                mesh.Use(ring % 2 == 0 ? 0xE8641E : 0xF3F1E8);
                var from = new Vector3(x, Floor + ring * 0.27f, z);
                mesh.Tube(from, from + new Vector3(0, 0.27f, 0), 0.3f - ring * 0.012f, 0.288f - ring * 0.012f, 14,
                    withEnd: ring == 3);
            }
        }

        return Obstacle("Obstacle1", mesh, new Vector3(1.9f, 1.1f, 0.9f), new Vector3(0, 0.19f, -0.25f));
    }

    /// <summary>Lost cargo, which somebody has put a warning lamp on.</summary>
    public static SceneObject Crates()
    {
        var mesh = new MeshBuilder();
        foreach (var (x, y, z, size) in (ReadOnlySpan<(float, float, float, float)>)[(-0.45f, 0, 0, 0.85f),
            (0.48f, 0, 0.15f, 0.8f), (0, 0.82f, 0.05f, 0.7f)])
        {
            var middle = new Vector3(x, Floor + y + size / 2, z);
            mesh.Use(0xA87A48);
            mesh.Box(middle - new Vector3(size / 2), middle + new Vector3(size / 2));
            mesh.Use(0xC79A63);
            foreach (var edge in (ReadOnlySpan<float>)[-1, 1])
            {
                var board = new Vector3(size / 2 + 0.02f, 0.05f, size / 2 + 0.02f);
                mesh.Box(middle + new Vector3(0, edge * (size / 2 - 0.03f), 0) - board,
                    middle + new Vector3(0, edge * (size / 2 - 0.03f), 0) + board);
                board = new Vector3(0.05f, size / 2, size / 2 + 0.02f);
                mesh.Box(middle + new Vector3(edge * (size / 2 - 0.03f), 0, 0) - board,
                    middle + new Vector3(edge * (size / 2 - 0.03f), 0, 0) + board);
            }
        }

        return Obstacle("Obstacle2", mesh, new Vector3(1.8f, 1.7f, 0.9f), new Vector3(0, 0.63f, 0.05f));
    }

    /// <param name="lamps">Warning lamps, which are seen at night long before the headlights reach the obstacle.</param>
    private static SceneObject Obstacle(string name, MeshBuilder mesh, Vector3 size, params ReadOnlySpan<Vector3> lamps)
    {
        var obstacle = new SceneObject(name) { Layer = ObstacleLayer };
        foreach (var place in lamps) AddLamp(obstacle, mesh, place);
        obstacle.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, Floor + size.Y / 2, 0), size));
        var built = mesh.Build(name);
        obstacle.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = built;
            renderer.Materials = [new Material("Painted", "Furniture"),
                new Material("Warning", "Standard").Set("Glow", new Vector4(4, 1.6f, 0.1f, 0))];
        });
        return obstacle;
    }

    /// <summary>A lamp that faces the drivers.</summary>
    private static void AddLamp(SceneObject obstacle, MeshBuilder mesh, Vector3 place)
    {
        var half = new Vector3(0, 0, 0.05f);
        mesh.Slot = 1;
        mesh.Color = Vector4.One;
        mesh.Tube(place + half, place - half, 0.11f, 0.11f, 10, withEnd: true);
        new SceneObject("Lamp", obstacle) { LocalPosition = place - 2 * half }
            .Add<LensFlare>(flare => (flare.Color, flare.Brightness, flare.Size) = (new Vector3(1, 0.32f, 0.02f), 4, 0.2f));
    }
}
