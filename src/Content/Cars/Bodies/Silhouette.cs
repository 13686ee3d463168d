using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>A car seen on the road, with a simple model for near by and, in traffic, a very simple one for farther away.</summary>
internal sealed class Silhouette(BodyShape shape, WheelDesign wheels)
{
    private const float FarAway = 30;

    // Fittings count too, and leave fewer triangles for the body.
    private const int NearTriangles = 1530;
    private const int FarTriangles = 290;
    private const int FewestTriangles = 130;

    public Bodywork Body { get; } = new(shape);

    public SceneObject[] Wheels { get; private set; } = [];

    public SceneObject[] Plates { get; private set; } = [];

    /// <summary>Adds fittings to the body.</summary>
    public Action<Fittings>? Fit { get; init; }

    /// <summary>The text on the plates of cars that are never near enough for real ones.</summary>
    public string Registration { get; init; } = "";

    /// <summary>For a car that is alone of its kind: players keep an eye on it, and it costs little to show it as it is.</summary>
    public bool IsSameFromAfar { get; init; }

    /// <summary>Replaces finishes, for cars that use a single material.</summary>
    public Func<Finish, Finish>? Dress { get; init; }

    /// <summary>Only the tail lamps, slightly in front of the body's own: when they are lit, they cover the dark ones.</summary>
    public MeshDraft? TailLamps { get; private set; }

    public SceneObject Build(string name, SceneObject parent)
    {
        var place = new SceneObject(name, parent);
        var shell = new BodyShell(shape, Body, isDetailed: false).Shell;
        var near = AddLevel("Near", place, shell, NearTriangles, AddNearDetails);
        TailLamps = Raised(near.Draft, CarFinishes.BrakeLampMaterial);

        var wheel = new MeshDraft { Dress = Dress };
        wheel.Add(WheelMaker.Plain(wheels, shape.WheelRadius), Matrix4x4.Identity);
        var chassis = new Chassis(shape, wheels, Body, wheel, place);
        (Wheels, Plates) = (chassis.Wheels, chassis.Plates);
        if (IsSameFromAfar) return place;

        near.Renderer.MaxDistance = FarAway;
        foreach (var turning in chassis.Wheels) turning.Get<MeshRenderer>()!.MaxDistance = FarAway;
        // Door gaps, pillars between dark windows, the parts of lamps and turning wheels can't be seen from a distance.
        shell.Cover(_ => -1, CarFinishes.Paint, finish => finish == CarFinishes.Seam);
        shell.Cover(_ => -1, CarFinishes.LitHeadLamp, finish => finish == CarFinishes.HeadLampMiddle);
        shell.Cover(_ => -1, CarFinishes.DistantTailLamp, finish => finish.Material == CarFinishes.BrakeLampMaterial);
        shell.Cover(p => shape.BeltFront - 0.05f - p.Y, CarFinishes.DarkGlass, finish => finish == CarFinishes.Gloss);
        AddLevel("Far", place, shell, FarTriangles, draft =>
        {
            foreach (var turning in chassis.Wheels)
                draft.Add(
                    WheelMaker.Distant(wheels, shape.WheelRadius),
                    Matrix4x4.CreateScale(MathF.Sign(turning.LocalPosition.X), 1, 1) * Matrix4x4.CreateTranslation(turning.LocalPosition));
        }).Renderer.MinDistance = FarAway;
        return place;
    }

    private (MeshRenderer Renderer, MeshDraft Draft) AddLevel(
        string name, SceneObject place, Shell shell, int triangles, Action<MeshDraft> addDetails)
    {
        var isFar = triangles == FarTriangles;
        var fittings = new MeshDraft();
        Fit?.Invoke(new Fittings(fittings, shape, Body) { IsDistant = isFar });
        Simplifier.Reduce(
            shell, Math.Max(FewestTriangles, triangles - fittings.TriangleCount) / 2, borderWeight: isFar ? 400 : 200,
            line: CarFinishes.Seam);
        if (isFar) shell.AlignPanel(Body.Tail, finish => finish != CarFinishes.DarkGlass);
        var draft = new MeshDraft { Unwrap = new SkinLayout(shape, Body).At };
        draft.Add(shell);
        draft.AddWheelArches(shape, Body, isFar ? 4 : 12);
        addDetails(draft);
        draft.Add(fittings, Matrix4x4.Identity);
        var dressed = new MeshDraft { Dress = Dress };
        dressed.Add(draft, Matrix4x4.Identity);
        // With few vertices, differences in light look like blotches: the fewer there are, the more even it must be.
        new Daylight([dressed], _ => false).Bake(dressed, isFar ? 0.5f : 0.2f);
        return (dressed.Place(name, place).Get<MeshRenderer>()!, draft);
    }

    private void AddNearDetails(MeshDraft draft)
    {
        if (shape.Height < 2.5f) new DoorMirror(shape, Body).AddTo(draft, Sides.Both, 50);
        var half = new Vector3(PlateModel.Half, 0);
        var up = new Vector3(0, half.Y * 2, 0);
        foreach (var place in (ReadOnlySpan<Vector3>)[Body.FrontPlate, Body.RearPlate])
        {
            var way = new Vector3(0, 0, place.Z > 0 ? 1 : -1);
            var corner = place - half + way * 0.01f;
            var across = new Vector3(half.X * 2, 0, 0);
            draft.AddFlat(corner, corner + up, corner + up + across, corner + across, way, CarFinishes.Plate);
            draft.AddWriting(Registration, place + way * 0.02f, -way.Z * Vector3.UnitX, half.Y * 1.3f, CarFinishes.Trim);
        }
    }

    private static MeshDraft Raised(MeshDraft source, Material material)
    {
        const float clearance = 0.004f;
        var raised = new MeshDraft();
        if (!source.Parts.TryGetValue(material, out var part)) return raised;
        for (var i = 0; i < part.Count; i += 3) raised.Add(At(part[i]), At(part[i + 1]), At(part[i + 2]), CarFinishes.BrakeLight);
        return raised;

        Vertex At(uint number)
        {
            var vertex = source.Vertices[(int)number];
            return vertex with { Position = vertex.Position + vertex.Normal * clearance };
        }
    }
}
