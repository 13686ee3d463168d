/*
 * Assembles the cockpit as a tree of scene objects below the car and reports where its parts are.
 * The constructor first collects the fixed parts in two drafts, one for the cabin and one for the
 * bonnet, then bakes the light and places them. Wheel, mirrors, gauges and hands follow as objects
 * of their own. References later turns the objects kept in the fields into paths, which the car
 * component uses to find them.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>
/// The model that is used while driving: everything that the driver sees of the car, with the places for eyes and hands.
/// </summary>
internal sealed class Cockpit
{
    /// <summary>Hands at ten to two, where the driver sees them.</summary>
    private const float GripAngle = 35;

    private readonly SceneObject m_InGameCar;
    private readonly SceneObject m_SteeringWheel;
    private readonly SceneObject m_Hood;
    private readonly Mirrors m_Mirrors;
    private readonly GaugeCluster m_Gauges;
    /// <summary>
    /// Filled by Anchor and read by References. The key is also the object's name, so renaming an
    /// anchor renames the reference too.
    /// </summary>
    private readonly Dictionary<string, SceneObject> m_Anchors = [];

    public Cockpit(CarDesign design, CarFigures figures, CabinSpace space, Shell body, SceneObject car)
    {
        var cockpit = design.Cockpit;
        m_InGameCar = new SceneObject("InGameCar", car);
        Body = new SceneObject("Body", m_InGameCar);
        // Takes the camera's place View, not space.Eye, which is the driver's head and serves to
        // place the hands and elbows.
        Eye = new SceneObject("Eye", Body) { LocalPosition = space.View, LocalRotation = Maths.Euler(9, 0, 0) };
        m_Hood = new SceneObject("Hood", Body);

        var bonnet = new MeshDraft { Unwrap = new Bodies.SkinLayout(space.Shape, space.Body).At };
        var trim = new CabinTrim(cockpit, space, body);
        trim.AddBonnet(bonnet, 400);
        var inside = new MeshDraft();
        new Dashboard(cockpit, space).AddTo(inside, 3000, isDetailed: true);
        trim.AddLining(inside, 480);
        trim.AddPillars(inside);
        trim.AddDoors(inside, 560);
        trim.AddConsole(inside, 260);
        // 0.37 is DriverX mirrored: only the passenger's seat is added.
        inside.AddSeat(space, cockpit.Seats, 0.37f, space.Eye.Z + 0.1f, 0.24f, 200);
        var wheelPlace = new SceneObject("SteeringWheel", Body)
        {
            LocalPosition = space.WheelHub, LocalRotation = SteeringWheelMaker.Tilt,
        };
        m_SteeringWheel = wheelPlace;
        // The column is drawn into the cabin's draft, but follows the wheel's place, so the
        // wheel's object has to exist by now.
        SteeringWheelMaker.AddColumn(inside, wheelPlace.World);
        var lever = GearLever(cockpit);

        // Both drafts must be complete here, or later parts would be missing from the light's
        // calculation. The bonnet takes part in it, but only the cabin is baked, and that before
        // Place turns the draft into an object.
        var light = new Daylight([inside, bonnet], material => material == CarFinishes.GlassMaterial);
        light.Bake(inside, 0.35f);
        inside.Place("Cabin", Body);
        bonnet.Place("Bonnet", m_Hood);
        // Lighter than the dashboard, before which a dark rim would disappear in the shade.
        SteeringWheelMaker.Make(cockpit).Dim(0.8f).Place("Wheel", m_SteeringWheel);
        m_Mirrors = new Mirrors(space, Body);
        m_Mirrors.AddSides(Body, space);
        m_Gauges = new GaugeCluster(cockpit, space, figures, Body);
        PlaceHands(space, lever);
    }

    /// <summary>The part that rolls in curves.</summary>
    public SceneObject Body { get; }

    public SceneObject Eye { get; }

    /// <summary>The fields of the car component that refer to parts of the cockpit.</summary>
    public object References(SceneObject car)
    {
        // Paths start at the given car, which has to be an ancestor of the cockpit. The keys set
        // below are names of the component's fields, so their spelling matters.
        var references = m_Anchors.ToDictionary(anchor => anchor.Key, anchor => (object)anchor.Value.PathFrom(car));
        references["InGameCar"] = m_InGameCar.PathFrom(car);
        references["InGameCarHood"] = m_Hood.PathFrom(car);
        references["SteeringWheel"] = m_SteeringWheel.PathFrom(car);
        references["InterriorCamera"] = Eye.PathFrom(car);
        references["MirrorCam"] = m_Mirrors.Camera.PathFrom(car);
        references["IndicatorSpeed"] = m_Gauges.Speedometer.PathFrom(car);
        references["IndicatorEngineRPM"] = m_Gauges.RevCounter.PathFrom(car);
        references["InGameRenderers"] = CarModel.Roles(m_InGameCar, car);
        return references;
    }

    private static MeshDraft GearLever(CockpitDesign design)
    {
        var lever = new MeshDraft();
        // The origin is the knob's middle, as in space.GearLever. That lies 0.085 above the
        // console and the rod is 0.12 long, so 0.035 of it disappears in the console.
        lever.Tube(0.007f, 6, design.Metal, new Vector3(0, -0.12f, 0), Vector3.Zero);
        lever.Add(p => Shapes.Ball(p, 0.024f), new Vector3(-0.03f), new Vector3(0.03f), 0.011f, CarFinishes.Gloss, 60);
        return lever;
    }

    private void PlaceHands(CabinSpace space, MeshDraft lever)
    {
        Anchor("HandsParent", Body, space.Eye - new Vector3(0, 0.25f, 0.1f));
        var gearLever = lever.Dim(0.5f).Place("GearLever", Body);
        gearLever.LocalPosition = space.GearLever;
        // The grips hang on the wheel and turn with it, while the elbows below stay with the body.
        var left = OnRim("HornHandAtSteeringWheelParent", 180 - GripAngle);
        var right = OnRim("GearHandAtSteeringWheelParent", GripAngle);
        Anchor("GearHandAtSteeringLeverParent", gearLever, new Vector3(0, 0.01f, 0));
        Anchor("HandHornReleaseParent", m_SteeringWheel, new Vector3(-0.02f, 0, -0.08f));
        Anchor("HandHornPressParent", m_SteeringWheel, new Vector3(-0.02f, 0, -0.035f));
        // The inner call runs first and makes the parent. Without an offset, both targets start
        // exactly at the grip on the rim.
        Anchor("HandsRightTarget", Anchor("GearHandTarget", right, default), default);
        Anchor("HandsLeftTarget", Anchor("HornHandTarget", left, default), default);
        Anchor("HandsLeftElbowTarget", Body, space.Eye + new Vector3(-0.35f, -0.5f, 0.1f));
        Anchor("HandsRightElbowTarget", Body, space.Eye + new Vector3(0.35f, -0.5f, 0.1f));
    }

    /// <summary>A point on the rim, turned along it. Angles count up from the right.</summary>
    private SceneObject OnRim(string name, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * Maths.ToRadians);
        var place = Anchor(name, m_SteeringWheel, new Vector3(cos, sin, 0) * SteeringWheelMaker.Radius);
        // Keeps the left hand from standing upside down: its 145 degrees become -35, which mirrors
        // the right hand's 35.
        place.LocalRotation = Maths.Euler(0, 0, angle > 90 ? angle - 180 : angle);
        return place;
    }

    private SceneObject Anchor(string name, SceneObject parent, Vector3 position) =>
        m_Anchors[name] = new SceneObject(name, parent) { LocalPosition = position };
}
