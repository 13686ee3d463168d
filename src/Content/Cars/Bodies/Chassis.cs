using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>Puts wheels, brakes and number plates where the body has room for them.</summary>
internal sealed class Chassis
{
    private const float PlateClearance = 0.012f;

    private static readonly string[] m_Corners = ["FrontLeft", "FrontRight", "RearLeft", "RearRight"];

    private readonly SceneObject m_Place;

    /// <param name="wheel">A wheel of the right side.</param>
    /// <param name="brake">The brake behind it; null where wheels are too far away to look through.</param>
    public Chassis(BodyShape shape, WheelDesign design, Bodywork body, MeshDraft wheel, SceneObject place, MeshDraft? brake = null)
    {
        m_Place = place;
        Vector3[] hubs = [Hub(-1, body.FrontAxle), Hub(1, body.FrontAxle), Hub(-1, body.RearAxle), Hub(1, body.RearAxle)];
        Wheels = Add("Wheel", hubs, wheel, design);
        if (brake is { IsEmpty: false }) Brakes = Add("Brake", hubs, brake, design);
        Plates =
        [
            new SceneObject("FrontPlate", place)
            {
                LocalPosition = body.FrontPlate + new Vector3(0, 0, PlateClearance),
                LocalRotation = Maths.Euler(0, 180, 0),
            },
            new SceneObject("RearPlate", place)
            {
                LocalPosition = body.RearPlate - new Vector3(0, 0, PlateClearance),
            },
        ];

        Vector3 Hub(int side, float z)
        {
            var arch = z < body.Rear ? shape.HalfWidth
                // A tail that narrows covers the whole wheel only if its rear edge fits.
                : z < 0 && shape.CoversRearWheels ? body.OnSide(z - shape.WheelRadius, shape.WheelRadius).X
                : body.OnSide(z, shape.WheelRadius + body.ArchRadius + 0.01f).X;
            return new Vector3(side * (arch - 0.022f - design.TyreWidth / 2), shape.WheelRadius, z);
        }
    }

    public SceneObject[] Wheels { get; }

    /// <summary>Of the same wheels; none if they can't be seen.</summary>
    public SceneObject[] Brakes { get; } = [];

    /// <summary>Each faces into the car, the direction in which the plate is read.</summary>
    public SceneObject[] Plates { get; }

    /// <summary>Adds a part at each wheel, mirrored on the left side.</summary>
    private SceneObject[] Add(string name, Vector3[] hubs, MeshDraft right, WheelDesign design)
    {
        var left = new MeshDraft();
        left.Add(right, Matrix4x4.CreateScale(-1, 1, 1));
        var (leftMesh, rightMesh) = (
            left.Shade(design).Build(MeshDraft.NameWithin(m_Place, $"{name}Left")),
            right.Shade(design).Build(MeshDraft.NameWithin(m_Place, $"{name}Right")));
        Material[] materials = [.. right.Parts.Keys];
        return
        [
            .. m_Corners.Select((corner, i) =>
            {
                var part = new SceneObject(name + corner, m_Place) { LocalPosition = hubs[i] };
                part.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Materials) = (hubs[i].X < 0 ? leftMesh : rightMesh, materials));
                return part;
            }),
        ];
    }
}
