using Duneshift.Content.Maps.Furniture;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps.Course;

/// <summary>Arches over the whole road, with text for the drivers who come towards them.</summary>
internal static class Gates
{
    private const float Side = 6.9f;
    private const float Top = 6.4f;

    public static SceneObject Finish()
    {
        var frame = Arch(0x2A2C30);
        // The banner and the line on the road share one pattern.
        Checker(frame, new Vector3(-Side, Top - 1.5f, -0.31f), Vector3.UnitX, Vector3.UnitY, 23, 2, Side * 2 / 23, 0.25f);
        Checker(frame, new Vector3(Side, Top - 1.5f, 0.31f), -Vector3.UnitX, Vector3.UnitY, 23, 2, Side * 2 / 23, 0.25f);
        Checker(frame, new Vector3(-5.9f, 0.012f, -0.8f), Vector3.UnitX, Vector3.UnitZ, 24, 3, 11.8f / 24, 0.5f);
        var gate = Gate("FinishLine", frame, Vector4.One, "FINISH", 0.9f, new Vector3(0, Top - 0.45f, -0.34f), new Vector3(0.9f, 0.95f, 1));
        // The name on the back, for the view after the finish.
        Write(gate, "DUNESHIFT", Vector4.One, 0.9f, new Vector3(0, Top - 0.45f, 0.34f)).LocalEuler = new Vector3(0, 180, 0);
        // The game switches it on when a race ends at night.
        var lamp = new SceneObject("Floodlight", gate)
        {
            LocalPosition = new Vector3(0, Top, 0.4f), LocalEuler = new Vector3(9, 0, 0), Active = false,
        };
        lamp.Add<Light>(light => (light.Color, light.Range, light.BeamAngle) = (new Vector3(6, 6.4f, 7), 90, 100));
        return gate;
    }

    public static SceneObject CheckPoint() => Gate(
        "CheckPoint", Arch(0x30343A), new Vector4(0.25f, 1, 0.45f, 1), "+10 SEC", 1, new Vector3(0, Top - 0.75f, -0.34f),
        new Vector3(0.1f, 2.2f, 0.5f));

    private static SceneObject Gate(string name, MeshBuilder frame, Vector4 textColor, string text, float height,
        Vector3 place, Vector3 stripGlow)
    {
        var gate = new SceneObject(name);
        gate.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = frame.Build(name);
            renderer.Materials = [new Material("Frame", "Furniture"),
                new Material("Strip", "Standard").Set("Glow", new Vector4(stripGlow * 2, 0))];
        });
        Write(gate, text, textColor, height, place);
        return gate;
    }

    private static SceneObject Write(SceneObject gate, string text, Vector4 color, float height, Vector3 place)
    {
        var label = new SceneObject(text, gate) { LocalPosition = place };
        label.Add<WorldText>(words => (words.Text, words.Height, words.Color, words.Glows) = (text, height, color, true));
        return label;
    }

    /// <summary>Two masts with a dark banner between them, edged in light (slot 1).</summary>
    private static MeshBuilder Arch(int color)
    {
        var mesh = new MeshBuilder();
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Use(0x8A9097);
            mesh.Box(new Vector3(side * Side - 0.2f, 0, -0.2f), new Vector3(side * Side + 0.2f, Top + 0.1f, 0.2f));
            mesh.Use(0x3A3D42);
            mesh.Box(new Vector3(side * Side - 0.4f, 0, -0.4f), new Vector3(side * Side + 0.4f, 0.7f, 0.4f));
        }

        mesh.Use(color);
        mesh.Box(new Vector3(-Side, Top - 1.5f, -0.3f), new Vector3(Side, Top, 0.3f), withBottom: true);
        mesh.Slot = 1;
        mesh.Color = Vector4.One;
        mesh.Box(new Vector3(-Side, Top, -0.33f), new Vector3(Side, Top + 0.08f, 0.1f));
        mesh.Box(new Vector3(-Side, Top - 1.58f, -0.33f), new Vector3(Side, Top - 1.5f, 0.1f), withBottom: true);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            mesh.Box(new Vector3(side * (Side - 0.24f) - 0.04f, 0.7f, -0.24f),
                new Vector3(side * (Side - 0.24f) + 0.04f, Top - 1.6f, -0.16f));
        mesh.Slot = 0;
        return mesh;
    }

    private static void Checker(MeshBuilder mesh, Vector3 from, Vector3 right, Vector3 up, int columns, int rows, float width,
        float height)
    {
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                mesh.Use((row + column) % 2 == 0 ? 0xF2F2F0 : 0x141416);
                var corner = from + right * (column * width) + up * (row * height);
                mesh.Quad(corner, corner + up * height, corner + up * height + right * width, corner + right * width);
            }
        }
    }
}
