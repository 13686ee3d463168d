using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>Puts wheels and number plates where the body has room for them.</summary>
internal sealed class Chassis
{
    private const float PlateClearance = 0.012f;

    /// <param name="right">A wheel of the right side.</param>
    public Chassis(BodyShape shape, WheelDesign design, Bodywork body, MeshDraft right, SceneObject place)
    {
        var left = new MeshDraft();
        left.Add(right, Matrix4x4.CreateScale(-1, 1, 1));
        var (rightMesh, leftMesh) = (
            right.Shade(design).Build(MeshDraft.NameWithin(place, "WheelRight")),
            left.Shade(design).Build(MeshDraft.NameWithin(place, "WheelLeft")));
        Material[] materials = [.. right.Parts.Keys];
        Wheels =
        [
            Add("WheelFrontLeft", -1, body.FrontAxle), Add("WheelFrontRight", 1, body.FrontAxle),
            Add("WheelRearLeft", -1, body.RearAxle), Add("WheelRearRight", 1, body.RearAxle),
        ];
        Plates =
        [
            new SceneObject("FrontPlate", place)
            {
                LocalPosition = body.OnNose(0, shape.FrontPlate) + new Vector3(0, 0, PlateClearance),
                LocalRotation = Maths.Euler(0, 180, 0),
            },
            new SceneObject("RearPlate", place)
            {
                LocalPosition = (shape.LoadEnd is { } end ? new Vector3(0, shape.RearPlate, end) : body.OnTail(0, shape.RearPlate))
                    - new Vector3(0, 0, PlateClearance),
            },
        ];

        SceneObject Add(string name, int side, float z)
        {
            var arch = z < body.Rear ? shape.HalfWidth : body.OnSide(z, shape.WheelRadius + body.ArchRadius + 0.01f).X;
            var x = arch - 0.022f - design.TyreWidth / 2;
            var wheel = new SceneObject(name, place) { LocalPosition = new Vector3(side * x, shape.WheelRadius, z) };
            wheel.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Materials) = (side < 0 ? leftMesh : rightMesh, materials));
            return wheel;
        }
    }

    public SceneObject[] Wheels { get; }

    /// <summary>Each faces into the car, the direction in which the plate is read.</summary>
    public SceneObject[] Plates { get; }
}
