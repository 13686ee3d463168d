using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Maps;

/// <summary>Builds a stage: a thousand metres of road, from 500 m before to 500 m after its middle.</summary>
internal sealed class StageBuilder(string name, MaterialShelf materials)
{
    public const float Length = 1000;

    public const float Half = Length / 2;

    /// <summary>The distance of the barriers' faces from the road's middle.</summary>
    public const float BarrierFace = 6.2f;

    /// <summary>Surfaces that a wet road doesn't reflect, since they are as low as the road.</summary>
    private static readonly string[] m_Floors = ["Road", "Ground", "Water"];

    private const int BarrierLayer = 10;

    /// <summary>How far the mirrors of a car stick out: they touch the barrier before the doors do.</summary>
    private const float MirrorReach = 0.35f;

    private const float ChunkLength = 50;

    private readonly Dictionary<Thing, List<Placement>> m_Things = [];
    private readonly SortedDictionary<(string Material, int Chunk), MeshBuilder> m_Chunks = [];
    private readonly List<Vector3> m_Claims = [];
    private readonly SceneObject m_Stage = new(name);

    /// <summary>Shown only at night.</summary>
    public SceneObject NightObjects { get; } = new("NightObjects");

    /// <summary>Shown by day and in the evening.</summary>
    public SceneObject DayObjects => field ??= new SceneObject("DayObjects", m_Stage);

    public SceneObject Stage => m_Stage;

    /// <summary>The parts of the road under a roof, as start and end along the road.</summary>
    public List<Vector2> Roofs { get; } = [];

    public void Place(Thing thing, Vector3 position, float yaw = 0, float scale = 1, float variation = 0)
    {
        if (!m_Things.TryGetValue(thing, out var places)) m_Things[thing] = places = [];
        places.Add(new Placement(position, yaw, scale, variation));
    }

    /// <summary>Merges something that exists only once into the geometry around it.</summary>
    public void Build(string material, MeshBuilder shape, Vector3 position, float yaw = 0) => Chunk(material, position.Z).Add(
        shape, Matrix4x4.CreateRotationY(yaw * Maths.ToRadians) * Matrix4x4.CreateTranslation(position));

    /// <summary>The same for a shape with two materials.</summary>
    public void Build(string material, string secondMaterial, MeshBuilder shape, Vector3 position, float yaw = 0)
    {
        var place = Matrix4x4.CreateRotationY(yaw * Maths.ToRadians) * Matrix4x4.CreateTranslation(position);
        Chunk(material, position.Z).AddSlot(shape, 0, place);
        Chunk(secondMaterial, position.Z).AddSlot(shape, 1, place);
    }

    /// <summary>Keeps a round place free of things that are scattered later.</summary>
    public void Claim(float x, float z, float radius) => m_Claims.Add(new Vector3(x, radius, z));

    public bool IsFree(float x, float z, float radius = 0)
    {
        foreach (var claim in m_Claims)
            if (new Vector2(claim.X - x, claim.Z - z).LengthSquared() < (claim.Y + radius) * (claim.Y + radius)) return false;
        return true;
    }

    /// <summary>The mesh for geometry that exists only once: one for each material and stretch of road.</summary>
    public MeshBuilder Chunk(string material, float z)
    {
        var chunk = Math.Clamp((int)((z + Half) / ChunkLength), 0, (int)(Length / ChunkLength) - 1);
        if (!m_Chunks.TryGetValue((material, chunk), out var mesh)) m_Chunks[(material, chunk)] = mesh = new MeshBuilder();
        return mesh;
    }

    public SceneObject Build()
    {
        var ground = new SceneObject("Ground", m_Stage);
        foreach (var ((material, chunk), mesh) in m_Chunks)
        {
            if (mesh.CornerCount == 0) continue;
            mesh.SortAlongRoad();
            new SceneObject($"{material}{chunk}", ground).Add<MeshRenderer>(renderer =>
            {
                renderer.Mesh = mesh.Build($"{material}{chunk}");
                renderer.Materials = [materials[material]];
                renderer.IsReflected = !m_Floors.Contains(material);
                // Small lights above the road would darken the cockpit for single frames, again and again.
                renderer.CastsShadow = material != "Neon";
            });
        }

        var groups = Enum.GetValues<Detail>().ToDictionary(detail => detail, detail =>
            new SceneObject($"Things{detail}", m_Stage));
        foreach (var (thing, places) in m_Things) AddThing(groups[thing.Detail], thing, places);
        NightObjects.SetParent(m_Stage, keepWorldPlace: false);
        AddBarrier(-1);
        AddBarrier(1);

        m_Stage.Describe("MapStage", new { NightObjects = NightObjects.Name, DayObjects = DayObjects.Name, Roofs });
        m_Stage.Describe("StageQuality", new
        {
            LodObjects = new
            {
                LODQualityObjects = groups.Where(group => group.Key != Detail.Always)
                    .Select(group => new { LODObjects = new[] { group.Value.Name } }).ToArray(),
            },
        });
        return m_Stage;
    }

    private void AddThing(SceneObject group, Thing thing, List<Placement> places)
    {
        var near = places;
        if (thing.Far is { } far)
        {
            // Things this far from the road are never seen from nearby.
            near = places.FindAll(place => MathF.Abs(place.Position.X) <= far.Distance);
            var distant = places.FindAll(place => MathF.Abs(place.Position.X) > far.Distance);
            if (distant.Count > 0) Scatter(group, $"{thing.Name}Distant", thing, far.Shape, distant).CastsShadow = false;
        }

        if (near.Count == 0) return;
        var renderer = Scatter(group, thing.Name, thing, thing.Shape, near);
        renderer.CastsShadow = thing.CastsShadow;
        if (thing.Far == null) return;
        renderer.FarMesh = thing.Far.Value.Shape.Build($"{thing.Name}Far");
        renderer.FarDistance = thing.Far.Value.Distance;
        renderer.Overlap = thing.Overlap;
    }

    private ScatterRenderer Scatter(SceneObject group, string name, Thing thing, MeshBuilder shape, List<Placement> places) =>
        new SceneObject(name, group).Add<ScatterRenderer>(renderer =>
        {
            renderer.Mesh = shape.Build(name);
            renderer.Materials = [.. thing.Materials.Select(material => materials[material])];
            renderer.Places = [.. places.OrderBy(place => place.Position.Z)];
            renderer.MaxDistance = thing.Reach;
            renderer.IsReflected = thing.IsReflected;
            renderer.IsLandmark = thing.IsLandmark;
        });

    private void AddBarrier(int side)
    {
        var barrier = new SceneObject(side < 0 ? "BarrierLeft" : "BarrierRight", m_Stage) { Layer = BarrierLayer };
        barrier.Add<BoxCollider>(box =>
        {
            box.Center = new Vector3(side * (BarrierFace - MirrorReach + 0.5f), 1, 0);
            box.Size = new Vector3(1, 2, Length);
            box.ReportsOnly = true;
        });
    }
}
