using Duneshift.Content.Cars.Cockpits;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>A car seen from outside and from near, with doors that open and wheels that turn.</summary>
internal sealed class Exterior
{
    /// <summary>Thickness of doors and pillars.</summary>
    private const float Padding = 0.035f;

    private const int Triangles = 14_000;

    private readonly CarDesign m_Design;
    private readonly BodyShell m_Shell;

    public Exterior(CarDesign design)
    {
        m_Design = design;
        Body = new Bodywork(design.Shape);
        m_Shell = new BodyShell(design.Shape, Body);
        Simplifier.Reduce(m_Shell.Shell, Triangles / 2, bendPenalty: 0.5f, borderWeight: 1000);
    }

    public Bodywork Body { get; }

    public Shell Shell => m_Shell.Shell;

    public (SceneObject Place, Chassis Chassis) Build(string name, SceneObject parent)
    {
        var place = new SceneObject(name, parent);
        var skin = new SkinLayout(m_Design.Shape, Body);
        var shape = m_Design.Shape;

        var body = new MeshDraft { Unwrap = skin.At };
        body.Add(Shell, wanted: face => !IsDoor(face));
        body.AddWheelArches(shape, Body, 24);
        AddWipers(body);
        var doors = (ReadOnlySpan<Sides>)[Sides.Left, Sides.Right];
        var doorDrafts = new MeshDraft[doors.Length];
        for (var i = 0; i < doors.Length; i++) doorDrafts[i] = Door(doors[i], skin);
        var inside = Inside();

        var light = new Daylight([body, inside, .. doorDrafts], material => material == GlassMaterial || material == CoverMaterial);
        // What hangs close to the body would smear its shadow along the large triangles, so it is added later.
        m_Design.Fit(new Fittings(body, shape, Body) { IsDetailed = true });
        body.AddLampLenses(shape, Body, Lamps.LightWidth + 0.004f);
        if (shape.RearDoorBack is { } rearDoor) body.AddHandle(Body, rearDoor + 0.16f, Paint, Sides.Both);
        for (var i = 0; i < doors.Length; i++)
        {
            doorDrafts[i].AddHandle(Body, HandlePlace, Paint, doors[i]);
            new DoorMirror(shape, Body).AddTo(doorDrafts[i], doors[i], 420);
        }

        light.Bake(body);
        light.Bake(inside, 0.3f);
        body.Place("Bodywork", place);
        // Reflections of the car in a wet road or a polished floor don't show its interior.
        inside.Place("Interior", place).Get<MeshRenderer>()!.IsReflected = false;
        for (var i = 0; i < doors.Length; i++)
        {
            light.Bake(doorDrafts[i]);
            var mirror = doors[i] == Sides.Left ? new Vector3(-1, 1, 1) : Vector3.One;
            var door = doorDrafts[i].Place($"{doors[i]}Door", place, Hinge * mirror);
            _ = new SceneObject("Handle", door) { LocalPosition = (DoorHandle.GripAt(Body, HandlePlace) - Hinge) * mirror };
        }

        var wheel = WheelMaker.Detailed(m_Design.Wheels, shape.WheelRadius);
        var chassis = new Chassis(shape, m_Design.Wheels, Body, wheel, place, WheelMaker.Brake(m_Design.Wheels));
        var wheels = new MeshDraft();
        foreach (var hub in chassis.Wheels) wheels.Add(wheel, Matrix4x4.CreateTranslation(hub.LocalPosition));
        Standing = new Daylight([body, inside, wheels, .. doorDrafts], _ => false);
        return (place, chassis);
    }

    /// <summary>The finished car as an obstacle to light, for its shadow.</summary>
    public Daylight? Standing { get; private set; }

    private float HandlePlace => m_Design.Shape.DoorBack + 0.14f;

    /// <summary>Below the window, so that a door that lifts turns its mirror over the wing instead of into the wheel.</summary>
    private Vector3 Hinge => Body.OnSide(m_Design.Shape.DoorFront, 0.5f) with { Y = m_Design.Shape.BeltFront } - new Vector3(0.03f, 0, 0);

    private bool IsDoor(Face face) => !IsGap(face.Finish) && m_Shell.FrontDoor(Shell.Center(face)) < 0;

    private MeshDraft Door(Sides side, SkinLayout skin)
    {
        var door = new MeshDraft { Unwrap = skin.At };
        door.Add(Shell, wanted: IsDoor, sides: side);
        var skinOnly = Shell.Part(face => face.Finish != Glass && IsDoor(face));
        door.AddPadding(skinOnly, Padding, m_Design.Cockpit.Lower, side);
        var shape = m_Design.Shape;
        var card = new DoorCard(m_Design.Cockpit, new CabinSpace(m_Design, Body)).Make(
            p => m_Shell.FrontDoor(p) + 0.03f, shape.DoorBack, shape.DoorFront + 0.1f, belowWindow: 0.06f, 400, isDetailed: false);
        // Its back is hidden by the padding.
        door.Add(card, face => Body.Inside(card.Center(face)) < 0.02f - Padding, side);
        return door;
    }

    /// <summary>What is seen through the glass and the open doors.</summary>
    private MeshDraft Inside()
    {
        var space = new CabinSpace(m_Design, Body);
        var design = m_Design.Cockpit;
        var inside = new MeshDraft();
        new Dashboard(design, space).AddTo(inside, 1400, isDetailed: false);
        foreach (var x in (ReadOnlySpan<float>)[-0.37f, 0.37f])
        {
            var place = new Vector3(x, m_Design.Shape.Floor + 0.1f, space.Eye.Z + 0.21f);
            inside.AddSeat(space, design.Seats, x, place.Z, 0.24f, 420);
            // Its rails, down to the floor.
            inside.Box(place - new Vector3(0.18f, 0, 0.2f), new Vector3(x + 0.18f, m_Design.Shape.CowlHeight - 0.54f, place.Z + 0.2f), Trim);
        }

        if (m_Design.Shape.RearDoorBack != null) inside.AddSeat(space, design.Seats, 0, space.Eye.Z - 0.78f, 0.6f, 300);
        inside.Add(
            SteeringWheelMaker.Make(design),
            Matrix4x4.CreateFromQuaternion(SteeringWheelMaker.Tilt) * Matrix4x4.CreateTranslation(space.WheelHub));
        var frame = Shell.Part(face =>
            !IsPane(face.Finish) && !IsDoor(face) && Shell.Center(face) is var at
            && Body.ToWheel(at.Z, at.Y) > Body.ArchRadius + 0.1f
            && at.Z < m_Design.Shape.CowlPlace + 0.1f && at.Z > m_Design.Shape.BackPlace && at.Y > m_Design.Shape.Floor + 0.05f);
        frame.Cover(_ => -1, design.Lining);
        Simplifier.Reduce(frame, 500);
        // With fewer faces than the body, it would show through where the body curves inwards.
        inside.AddPadding(frame, Padding, design.Lining, depth: 0.008f);
        var shape = m_Design.Shape;
        var back = shape.RearDoorBack == null ? space.Eye.Z - 0.42f : Body.RearAxle + 0.1f;
        inside.AddFloor(space, back);
        if (shape is { RearDoorBack: null, BedFront: null }) AddShelf(inside, back, shape.BackPlace, shape.BeltFront - 0.05f);
        return inside;
    }

    /// <summary>Covers the boot behind the seats, through which the ground would be seen from above.</summary>
    private void AddShelf(MeshDraft inside, float front, float back, float height)
    {
        var corner = Body.OnSide(front, height) - new Vector3(0.03f, 0, 0);
        // Steep tails lean forwards above the bumper, and the shelf would show through.
        back = MathF.Max(back, Body.OnTail(0, height).Z + 0.03f);
        var end = Body.OnSide(back, height) - new Vector3(0.03f, 0, 0);
        inside.AddFlat(end with { X = -end.X }, corner with { X = -corner.X }, corner, end, Vector3.UnitY, Carpet);
    }

    private void AddWipers(MeshDraft draft)
    {
        var half = m_Design.Shape.HalfWidth;
        foreach (var (foot, length) in ((float, float)[])[(-0.68f * half, 0.66f * half), (-0.02f * half, 0.62f * half)])
        {
            var points = Enumerable.Range(0, 5).Select(i => Body.WiperRest(foot + length * i / 4))
                .Select(place => place + Body.Normal(place) * 0.016f).ToArray();
            draft.Tube(0.006f, 5, Trim, points);
        }
    }
}
