using Duneshift.Content.Solids;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>A car as part of the traffic: a light shape near by, a very light one farther away.</summary>
internal sealed class Silhouette(BodyShape shape, WheelDesign wheels)
{
    private const float FarAway = 30;
    private const int NearTriangles = 2000;
    private const int FarTriangles = 380;

    public Bodywork Body { get; } = new(shape);

    public SceneObject[] Wheels { get; private set; } = [];

    public SceneObject[] Plates { get; private set; } = [];

    /// <summary>Adds what is bolted onto the body.</summary>
    public Action<Fittings>? Fit { get; init; }

    /// <summary>Replaces finishes, for cars that are all of one material.</summary>
    public Func<Finish, Finish>? Dress { get; init; }

    /// <summary>The tail lamps alone, just before the body's own: lit, they hide the dark ones.</summary>
    public MeshDraft? TailLamps { get; private set; }

    public SceneObject Build(string name, SceneObject parent)
    {
        var place = new SceneObject(name, parent);
        var skin = new SkinLayout(Body);
        var shell = new BodyShell(shape, Body, isDetailed: false).Shell;
        Simplifier.Reduce(shell, NearTriangles / 2);
        var near = new MeshDraft { Unwrap = skin.At, Dress = Dress };
        near.Add(shell);
        Fit?.Invoke(new Fittings(near, shape, Body));
        TailLamps = Raised(shell, CarFinishes.BrakeLight);
        near.Place("Near", place).Get<MeshRenderer>()!.MaxDistance = FarAway;

        Simplifier.Reduce(shell, FarTriangles / 2);
        var far = new MeshDraft { Unwrap = skin.At, Dress = Dress };
        far.Add(shell);
        Fit?.Invoke(new Fittings(far, shape, Body));
        far.Place("Far", place).Get<MeshRenderer>()!.MinDistance = FarAway;

        var wheel = new MeshDraft { Dress = Dress };
        wheel.Add(WheelMaker.Plain(wheels, shape.WheelRadius), Matrix4x4.Identity);
        var chassis = new Chassis(shape, wheels, Body, wheel, place);
        (Wheels, Plates) = (chassis.Wheels, chassis.Plates);
        return place;
    }

    private static MeshDraft Raised(Shell shell, Finish finish)
    {
        const float clearance = 0.004f;
        var flat = new MeshDraft();
        flat.Add(shell, wanted: face => face.Finish == finish);
        var raised = new MeshDraft();
        foreach (var part in flat.Parts.Values)
            for (var i = 0; i < part.Count; i += 3) raised.Add(At(part[i]), At(part[i + 1]), At(part[i + 2]), finish);
        return raised;

        Vertex At(uint number)
        {
            var vertex = flat.Vertices[(int)number];
            return vertex with { Position = vertex.Position + vertex.Normal * clearance };
        }
    }
}
