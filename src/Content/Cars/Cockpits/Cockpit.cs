using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Solids;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>The driving model: everything that the driver sees of the car, with the places for eyes and hands.</summary>
internal sealed class Cockpit
{
    private readonly SceneObject m_InGameCar;
    private readonly SceneObject m_SteeringWheel;
    private readonly SceneObject m_Hood;
    private readonly Dictionary<string, SceneObject> m_Anchors = [];

    public Cockpit(CarDesign design, Bodywork body, SceneObject car)
    {
        var shape = design.Shape;
        m_InGameCar = new SceneObject("InGameCar", car);
        Body = new SceneObject("Body", m_InGameCar);
        Eye = new SceneObject("Eye", Body) { LocalPosition = new Vector3(-0.37f, shape.Height - 0.235f, shape.CowlPlace - 1.05f) };
        m_Hood = new SceneObject("Hood", Body);

        m_SteeringWheel = new SceneObject("SteeringWheel", Body)
        {
            LocalPosition = new Vector3(-0.37f, shape.CowlHeight - 0.205f, Eye.LocalPosition.Z + 0.55f),
            LocalRotation = Maths.Euler(24, 0, 0),
        };
        var rim = new MeshDraft();
        rim.Tube(0.0165f, 8, Leather, [.. Enumerable.Range(0, 33).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 32);
            return new Vector3(sin * 0.182f, cos * 0.182f, 0);
        })]);
        rim.Place("Rim", m_SteeringWheel);

        Anchor("HandsParent", Body, new Vector3(-0.37f, Eye.LocalPosition.Y - 0.25f, Eye.LocalPosition.Z - 0.1f));
        var gearLever = Anchor("GearLever", Body, new Vector3(0, shape.CowlHeight - 0.35f, Eye.LocalPosition.Z + 0.35f));
        var onWheelLeft = Anchor("HornHandAtSteeringWheelParent", m_SteeringWheel, new Vector3(-0.182f, 0, 0));
        var onWheelRight = Anchor("GearHandAtSteeringWheelParent", m_SteeringWheel, new Vector3(0.182f, 0, 0));
        Anchor("GearHandAtSteeringLeverParent", gearLever, new Vector3(0, 0.05f, 0));
        Anchor("HandHornReleaseParent", m_SteeringWheel, new Vector3(-0.02f, 0, -0.08f));
        Anchor("HandHornPressParent", m_SteeringWheel, new Vector3(-0.02f, 0, -0.03f));
        Anchor("HandsRightTarget", Anchor("GearHandTarget", onWheelRight, default), default);
        Anchor("HandsLeftTarget", Anchor("HornHandTarget", onWheelLeft, default), default);
        Anchor("HandsLeftElbowTarget", Body, Eye.LocalPosition + new Vector3(-0.35f, -0.5f, 0.1f));
        Anchor("HandsRightElbowTarget", Body, Eye.LocalPosition + new Vector3(0.35f, -0.5f, 0.1f));
    }

    public SceneObject Body { get; }

    public SceneObject Eye { get; }

    /// <summary>The fields of the car component that lead to parts of the cockpit.</summary>
    public object References(SceneObject car)
    {
        var references = m_Anchors.Where(anchor => anchor.Key != "GearLever")
            .ToDictionary(anchor => anchor.Key, anchor => (object)anchor.Value.PathFrom(car));
        references["InGameCar"] = m_InGameCar.PathFrom(car);
        references["InGameCarHood"] = m_Hood.PathFrom(car);
        references["SteeringWheel"] = m_SteeringWheel.PathFrom(car);
        references["InterriorCamera"] = Eye.PathFrom(car);
        references["InGameRenderers"] = CarModel.Roles(m_InGameCar, car);
        return references;
    }

    private SceneObject Anchor(string name, SceneObject parent, Vector3 position) =>
        m_Anchors[name] = new SceneObject(name, parent) { LocalPosition = position };
}
