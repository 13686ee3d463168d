using Duneshift.Content.Solids;
using Duneshift.Engine.Scenes;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>A car seen from outside, close enough to touch: doors open, wheels turn.</summary>
internal sealed class Exterior
{
    private readonly CarDesign m_Design;
    private readonly Bodywork m_Body;
    private readonly BodyShell m_Shell;

    public Exterior(CarDesign design)
    {
        m_Design = design;
        m_Body = new Bodywork(design.Shape);
        m_Shell = new BodyShell(design.Shape, m_Body);
        Simplifier.Reduce(m_Shell.Shell, design.BodyTriangles / 2);
    }

    public Bodywork Body => m_Body;

    public SceneObject Build(string name, SceneObject parent)
    {
        var place = new SceneObject(name, parent);
        var skin = new SkinLayout(m_Body);
        var hinge = Hinge;
        var body = new MeshDraft { Unwrap = skin.At };
        body.Add(m_Shell.Shell, wanted: face => !IsDoor(face));
        body.Place("Bodywork", place);
        foreach (var (side, doorName) in new[] { (Sides.Left, "LeftDoor"), (Sides.Right, "RightDoor") })
        {
            var door = new MeshDraft { Unwrap = skin.At };
            door.Add(m_Shell.Shell, wanted: IsDoor, sides: side);
            door.Place(doorName, place, side == Sides.Left ? hinge with { X = -hinge.X } : hinge);
        }

        AddWheels(place);
        return place;
    }

    private Vector3 Hinge => m_Body.OnSide(m_Design.Shape.DoorFront, 0.5f) - new Vector3(0.03f, 0.5f, 0);

    private bool IsDoor(Face face) => face.Finish != Gap && m_Shell.FrontDoor(m_Shell.Shell.Center(face)) < 0;

    private void AddWheels(SceneObject place)
    {
        var shape = m_Design.Shape;
        var right = WheelMaker.Detailed(m_Design.Wheels, shape.WheelRadius);
        var left = new MeshDraft();
        left.Add(right, Matrix4x4.CreateScale(-1, 1, 1));
        var (rightMesh, leftMesh) = (right.Build($"{place.Name}_WheelRight"), left.Build($"{place.Name}_WheelLeft"));
        foreach (var (wheel, isLeft, z) in new[]
        {
            ("WheelFrontLeft", true, m_Body.FrontAxle), ("WheelFrontRight", false, m_Body.FrontAxle),
            ("WheelRearLeft", true, m_Body.RearAxle), ("WheelRearRight", false, m_Body.RearAxle),
        })
        {
            var x = m_Body.OnSide(z, shape.WheelRadius + m_Body.ArchRadius + 0.01f).X - 0.022f - m_Design.Wheels.TyreWidth / 2;
            var at = new SceneObject(wheel, place) { LocalPosition = new Vector3(isLeft ? -x : x, shape.WheelRadius, z) };
            at.Add<Engine.Drawing.MeshRenderer>(renderer =>
                (renderer.Mesh, renderer.Materials) = (isLeft ? leftMesh : rightMesh, [.. right.Parts.Keys]));
        }
    }
}
