using Duneshift.Content.Cars;
using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Traffic;

/// <summary>
/// The models of one kind of vehicle in all its paints. They share their meshes and, except for the paint, one material.
/// </summary>
internal sealed class TrafficModel
{
    private const int TrafficLayer = 12;
    private const int OvertakeLayer = 13;

    private static readonly Material m_BrakeLight =
        new Material("StopLight", "CarLamp").Set("Color", new Vector4(1, 0.004f, 0.002f, 1)).Set("_Intensity", 6);

    private readonly TrafficKind m_Kind;
    private readonly Material m_Material;
    private readonly Silhouette m_Silhouette;

    public TrafficModel(TrafficKind kind)
    {
        m_Kind = kind;
        m_Material = CarFinishes.PartsMaterial.Copy(kind.Name);
        m_Silhouette = new Silhouette(kind.Shape, kind.Wheels)
        {
            Dress = finish => new Finish(finish.Name, m_Material, Part(finish).Shade),
            Fit = kind.Fit,
            Registration = $"{kind.Name[0]}{kind.Name.Length % 10} {kind.Name.Sum(letter => letter) % 900 + 100}",
        };
    }

    /// <summary>Adds the car in its first paint, with its copies in the others.</summary>
    public void Build(SceneObject parent, int firstType)
    {
        var car = new SceneObject(m_Kind.Name, parent);
        var body = m_Silhouette.Build("Body", car);
        AddLights(car);
        AddColliders(car, body);
        foreach (var shadow in (ReadOnlySpan<string>)["NormalShadow", "SimpleShadow"])
            SoftShadow.Add(shadow, car, m_Kind.Shape.HalfWidth, m_Silhouette.Body.Front, m_Silhouette.Body.End);
        for (var paint = 0; paint < m_Kind.Paints.Length; paint++)
        {
            var type = paint == 0 ? car : car.Copy(parent, $"{m_Kind.Name}{paint + 1}");
            Describe(type, firstType + paint, m_Kind.Paints[paint]);
        }
    }

    /// <summary>The finish of the shared material for one that has a material of its own on other cars.</summary>
    private static Finish Part(Finish finish)
    {
        var isPlain = finish.Shade == 0;
        return finish.Material == CarFinishes.PaintMaterial ? isPlain ? CarFinishes.PartPaint : CarFinishes.PartSeam
            : finish.Material == CarFinishes.BrakeLampMaterial ? isPlain ? CarFinishes.LitTailLamp : CarFinishes.DarkTailLamp
            : finish;
    }

    private static void AddSignal(string name, SceneObject signals, Vector3 place, Vector3 normal)
    {
        var lamp = new SceneObject(name, signals) { LocalPosition = place + normal * 0.01f };
        // Must be visible by day from some hundred metres, since it is the only warning of a lane change.
        lamp.Add<LensFlare>(flare => (flare.Color, flare.Brightness, flare.Size) = (new Vector3(1, 0.32f, 0.02f), 4, 0.2f));
    }

    private void AddLights(SceneObject car)
    {
        var body = m_Silhouette.Body;
        var shape = m_Kind.Shape;
        var front = new SceneObject("FrontLights", car);
        var back = new SceneObject("BackLights", car);
        var stop = new SceneObject("StopLights", car) { Active = false };
        var lit = new MeshDraft { Dress = finish => finish with { Material = m_BrakeLight } };
        lit.Add(m_Silhouette.TailLamps!, Matrix4x4.Identity);
        lit.Place("Glass", stop);

        var (head, tail) = (Middle(shape.HeadLamp), Middle(shape.TailLamp));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var signals = new SceneObject(side < 0 ? "LeftSignalLight" : "RightSignalLight", car) { Active = false };
            var frontLamp = body.OnNose(side * head.X, head.Y);
            var rearLamp = shape.LoadEnd is { } end ? new Vector3(side * (shape.HalfWidth - 0.25f), 0.8f,
                end) : body.OnTail(side * tail.X, tail.Y);
            AddSignal("Front", signals, frontLamp, Vector3.UnitZ);
            AddSignal("Rear", signals, rearLamp, -Vector3.UnitZ);
            _ = new SceneObject(side < 0 ? "Left" : "Right", front) { LocalPosition = frontLamp };
            _ = new SceneObject(side < 0 ? "Left" : "Right", back) { LocalPosition = rearLamp, LocalRotation = Maths.Euler(0, 180, 0) };
        }

        Vector2 Middle((float X, float Y)[] lamp)
        {
            var outer = MathF.Min(shape.HalfWidth - 0.12f, lamp.Max(corner => corner.X) - 0.2f);
            return new Vector2(outer, lamp.Where(corner => corner.X > 0).Average(corner => corner.Y));
        }
    }

    private void AddColliders(SceneObject car, SceneObject body)
    {
        var (front, rear) = (m_Silhouette.Body.Front, m_Silhouette.Body.End);
        car.Add<Body>(solid => solid.Mass = 1000);
        car.SetLayerBelow(TrafficLayer);
        body.Add<BoxCollider>(box =>
        {
            box.Size = new Vector3(m_Kind.Shape.HalfWidth * 2, m_Kind.Height - 0.15f, front - rear);
            box.Center = new Vector3(0, (m_Kind.Height + 0.15f) / 2, (front + rear) / 2);
        });
        // The zone for overtaking; in a race it is widened to reach the next lanes.
        var near = new SceneObject("Near", car) { Layer = OvertakeLayer };
        near.Add<BoxCollider>(box =>
        {
            box.Size = new Vector3(m_Kind.Shape.HalfWidth * 2, 2, front - rear);
            box.Center = new Vector3(0, 1, (front + rear) / 2);
            box.IsTrigger = true;
        });
    }

    private void Describe(SceneObject car, int type, Vector3 paint)
    {
        var material = m_Material.Copy(car.Name).Set("Color", new Vector4(paint, 1));
        foreach (var renderer in car.Find("Body")!.GetAllBelow<MeshRenderer>()) renderer.Materials = [material];
        string[] wheels = [.. m_Silhouette.Wheels.Select(wheel => $"{car.Name}/Body/{wheel.Name}")];
        car.Describe("CarAI", new
        {
            TypeId = type,
            m_Kind.Size,
            AvarageSpeedMs = m_Kind.Speed,
            Material = material.Name,
            Renderers = car.Find("Body")!.GetAllBelow<MeshRenderer>().Select(renderer => renderer.Object.PathFrom(car.Parent!)),
            WheelFL = wheels[0],
            WheelFR = wheels[1],
            WheelRL = wheels[2],
            WheelRR = wheels[3],
            Wheels = wheels,
            NormalShadow = $"{car.Name}/NormalShadow",
            SimpleShadow = $"{car.Name}/SimpleShadow",
            StopLights = $"{car.Name}/StopLights",
            LeftSignalLight = $"{car.Name}/LeftSignalLight",
            RightSignalLight = $"{car.Name}/RightSignalLight",
            FrontLightsParent = $"{car.Name}/FrontLights",
        });
    }
}
