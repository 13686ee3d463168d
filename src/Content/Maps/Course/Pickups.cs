using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps.Course;

internal static class Pickups
{
    private const int PickupLayer = 18;

    /// <summary>A turning, shining clock face, a metre above the road, with its seconds beside it.</summary>
    public static SceneObject Time()
    {
        var pickup = new SceneObject("TimePickup") { Layer = PickupLayer };
        pickup.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2.2f, 2, 1.2f), true));
        pickup.Describe("TimePickup");

        var turning = new SceneObject("Turning", pickup);
        turning.Describe("ChildrenRotator", new { Eulers = new[] { 0, 110, 0 } });
        new SceneObject("Clock", turning).Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = Clock().Build("Clock");
            renderer.Materials =
            [
                new Material("Rim", "Standard").Set("Color", new Vector4(0.9f, 0.55f, 0.08f, 1))
                    .Set("Metal", 0.9f).Set("Roughness", 0.3f).Set("Glow", new Vector4(0.9f, 0.5f, 0.08f, 0)),
                new Material("Face", "Standard").Set("Glow", new Vector4(0.5f, 1.3f, 1.6f, 0)),
                new Material("Hands", "Standard").Set("Color", new Vector4(0.01f, 0.02f, 0.03f, 1)),
            ];
            renderer.CastsShadow = false;
        });
        new SceneObject("Label", pickup) { LocalPosition = new Vector3(0, 0.95f, 0) }
            .Add<WorldText>(label =>
                (label.Text, label.Height, label.Color, label.Glows) = ("+5", 0.55f, new Vector4(1, 0.9f, 0.5f, 1), true));
        return pickup;
    }

    private static MeshBuilder Clock()
    {
        var mesh = new MeshBuilder();
        const int sides = 28;
        const float radius = 0.52f;
        for (var i = 0; i < sides; i++)
        {
            Vector3 At(int corner)
            {
                var (sin, cos) = MathF.SinCos(corner * MathF.Tau / sides);
                return new Vector3(cos, sin, 0) * radius;
            }

            mesh.Slot = 0;
            mesh.Tube(At(i), At(i + 1), 0.07f, 0.07f, 6);
            mesh.Slot = 1;
            foreach (var side in (ReadOnlySpan<float>)[-0.03f, 0.03f])
            {
                var normal = new Vector3(0, 0, MathF.Sign(side));
                var first = mesh.Corner(new Vector3(0, 0, side), normal);
                mesh.Corner(At(side < 0 ? i + 1 : i) with { Z = side }, normal);
                mesh.Corner(At(side < 0 ? i : i + 1) with { Z = side }, normal);
                mesh.Triangle(first, first + 1, first + 2);
            }
        }

        mesh.Slot = 2;
        mesh.Tube(Vector3.Zero, new Vector3(0, 0.38f, 0), 0.045f, 0.03f, 5);
        mesh.Tube(Vector3.Zero, new Vector3(0.24f, -0.1f, 0), 0.045f, 0.03f, 5);
        return mesh;
    }
}
