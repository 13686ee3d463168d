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

    public SceneObject[] Wheels { get; private set; } = [];

    public SceneObject[] Plates { get; private set; } = [];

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

        var chassis = new Chassis(
            m_Design.Shape, m_Design.Wheels, m_Body, WheelMaker.Detailed(m_Design.Wheels, m_Design.Shape.WheelRadius), place);
        (Wheels, Plates) = (chassis.Wheels, chassis.Plates);
        return place;
    }

    private Vector3 Hinge => m_Body.OnSide(m_Design.Shape.DoorFront, 0.5f) - new Vector3(0.03f, 0.5f, 0);

    private bool IsDoor(Face face) => face.Finish != Gap && m_Shell.FrontDoor(m_Shell.Shell.Center(face)) < 0;
}
