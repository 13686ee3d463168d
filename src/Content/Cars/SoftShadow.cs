using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars;

/// <summary>The soft shadow below a car, which is there even if the sun casts none.</summary>
internal static class SoftShadow
{
    private const float Reach = 0.35f;

    private const float ShapedReach = 0.7f;

    /// <summary>Above the bumps of the road, and low enough to be hidden by the tyres.</summary>
    private const float Height = 0.02f;

    private static readonly Material m_Material = new("CarShadows", "SoftShadow") { Blend = BlendMode.Fade };

    /// <param name="light">The car as an obstacle to light, for a shadow of its own shape.</param>
    public static SceneObject Add(string name, SceneObject car, float halfWidth, float front, float rear, Daylight? light = null)
    {
        var reach = light == null ? Reach : ShapedReach;
        var (side, ahead, behind) = (halfWidth + reach, front + reach, rear - reach);
        var patch = new SceneObject(name, car) { Layer = car.Layer };
        patch.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = new Mesh
            {
                Name = $"{car.Name}_{name}",
                Positions =
                [
                    new(-side, Height, behind), new(-side, Height, ahead), new(side, Height, ahead), new(side, Height, behind),
                ],
                Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
                TextureCoordinates = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
                Indices = [0, 1, 2, 0, 2, 3],
                Parts = [new MeshPart(0, 6)],
            };
            renderer.Materials = [light == null ? m_Material : m_Material.Copy()
                .Set("ShapeMap", FloorShadow.Paint(light, new Vector2(-side, behind), new Vector2(side, ahead)))];
            renderer.CastsShadow = false;
            renderer.IsReflected = false;
        });
        return patch;
    }
}
