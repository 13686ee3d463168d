using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Everything that a camera sees, in drawing order: first opaque parts, grouped so that equal ones are drawn together, with near
/// groups first because they hide others; then transparent ones from far to near.
/// </summary>
internal sealed class DrawQueue(GL gl, ShaderLibrary shaders, TextureStore textures)
{
    /// <summary>
    /// Without a graphics card, flushing lets the other cores start while this one prepares the rest. Flushing more often costs
    /// more than it gains.
    /// </summary>
    private const int DrawsToAFlush = 14;

    /// <summary>Diagonal in metres from which something around the camera counts as the cabin.</summary>
    private const float LeastCabin = 2;

    /// <summary>The share by which near shapes are smaller where they take over from far ones.</summary>
    private const float SmallerAtFirst = 0.12f;

    /// <summary>By quality level: the share of its distance up to which a scattered mesh keeps its fine shape.</summary>
    private static readonly float[] m_FineShare = [0.45f, 0.7f, 0.7f, 0.7f];

    private readonly List<DrawItem> m_Items = [];
    private readonly List<InstancePlace> m_Places = [];
    private readonly List<InstancePlace> m_SortedPlaces = [];
    private readonly SortedDraws m_Opaque = new();
    private readonly SortedDraws m_SeeThrough = new();
    private readonly ConditionalWeakTable<ScatterRenderer, ScatterBuffer> m_Scatters = [];
    private readonly Matrix4x4[] m_Joints = new Matrix4x4[ShaderProgram.MostJoints];
    private readonly PlaceBuffer m_PlaceBuffer = new(gl);
    private readonly bool m_IsSoftware = SoftwareDrawing.IsUsed(gl);

    private Vector3 m_Eye;
    private int m_Draws;
    private SurfaceVariant m_Variant;

    /// <summary>The number of transparent draws that lie behind all ghosts.</summary>
    private int m_BehindGhosts;

    /// <summary>
    /// Set during the rehearsal of a scene: then every material is drawn once, regardless of its place and too small to be visible.
    /// </summary>
    public Cast? Cast { get; set; }

    /// <summary>
    /// Set for a picture that is drawn again until it is complete: it then leaves out surfaces that must wait for their shaders.
    /// </summary>
    public bool MayLeaveOut { get; set; }

    public bool HasLeftOut { get; set; }

    /// <summary>The number of triangles since this was last reset.</summary>
    public int Triangles { get; set; }

    public bool HasGhosts => GhostDistance >= 0;

    /// <summary>The distance of the farthest part of a ghost; negative if there is none.</summary>
    public float GhostDistance { get; private set; }

    public void Collect(uint layers, Vector3 eye, float far, in Frustum frustum, SurfaceVariant variant)
    {
        m_Items.Clear();
        m_Places.Clear();
        m_Opaque.Clear();
        m_SeeThrough.Clear();
        (m_Eye, m_Variant, GhostDistance) = (eye, variant, -1);
        var isShadow = variant.HasFlag(SurfaceVariant.ShadowPass);
        var isMirrored = !isShadow && frustum.IsUpsideDown;
        foreach (var renderer in Cast != null ? Cast.Renderers : DrawList.Renderers)
        {
            if (isShadow && !renderer.CastsShadow || isMirrored && !renderer.IsReflected) continue;
            if (Cast != null)
            {
                Rehearse(renderer);
                continue;
            }

            if ((layers & (1u << renderer.Object.Layer)) == 0) continue;
            switch (renderer)
            {
                case MeshRenderer { Mesh: { } mesh }: Add(renderer, mesh, frustum, variant, special: null); break;
                case SkinRenderer { Mesh: { } mesh }: Add(renderer, mesh, frustum, variant | SurfaceVariant.Skinned, renderer); break;
                case ScatterRenderer scatter: Add(scatter, far, frustum); break;
            }
        }

        m_Opaque.Sort();
        m_SeeThrough.Sort();
        m_BehindGhosts = HasGhosts ? CountBehindGhosts() : 0;
        SendPlaces();
    }

    public void DrawOpaque() => Draw(m_Opaque.Order);

    /// <summary>Draws the transparent parts that are visible through ghosts, which hide all that is drawn after them.</summary>
    public void DrawBehindGhosts() => Blend(m_SeeThrough.Order[..m_BehindGhosts]);

    /// <summary>Draws the other transparent parts: all of them if there is no ghost.</summary>
    public void DrawSeeThrough()
    {
        var order = m_SeeThrough.Order[m_BehindGhosts..];
        if (HasGhosts)
        {
            // First draw only the depth of ghosts, so that just their nearest surfaces are visible.
            gl.ColorMask(false, false, false, false);
            Draw(order, onlyGhosts: true);
            gl.ColorMask(true, true, true, true);
        }

        Blend(order);
    }

    private void Blend(ReadOnlySpan<int> order)
    {
        if (order.IsEmpty) return;
        gl.Enable(EnableCap.Blend);
        gl.DepthMask(false);
        Draw(order);
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
    }

    private int CountBehindGhosts()
    {
        var count = 0;
        while (m_Items[m_SeeThrough.Order[count]].Material.Blend != BlendMode.Ghost) count++;
        return count;
    }

    private void Rehearse(Renderer renderer)
    {
        switch (renderer)
        {
            case MeshRenderer { Mesh: { } mesh }:
                Rehearse(renderer, mesh, m_Variant, special: null);
                break;
            case SkinRenderer { Mesh: { } mesh }:
                Rehearse(renderer, mesh, m_Variant | SurfaceVariant.Skinned, renderer);
                break;
            case ScatterRenderer { Mesh: { } mesh } scatter when scatter.Places.Length > 0:
                Rehearse(renderer, mesh, VariantOf(scatter), renderer);
                if (scatter.FarMesh is { } far) Rehearse(renderer, far, VariantOf(scatter), renderer);
                break;
        }
    }

    private void Rehearse(Renderer renderer, Mesh mesh, SurfaceVariant variant, Renderer? special)
    {
        // Otherwise a race would be busy with it all the way: there are hundreds of meshes along the road.
        (renderer is ScatterRenderer scatter ? PlacesOf(scatter).Buffer : m_PlaceBuffer).Prepare(mesh);
        if (renderer.IsAroundEye) variant |= SurfaceVariant.Near;
        // An empty place: all vertices end up at the same point.
        if (m_Places.Count == 0) m_Places.Add(default);
        var parts = Math.Min(mesh.Parts.Length, renderer.Materials.Length);
        for (var slot = 0; slot < parts; slot++)
        {
            var material = renderer.Materials[slot];
            if (!Cast!.Rehearse(shaders.Surface(material, variant), material)) continue;
            Add(0, variant, new DrawItem { Material = material, Mesh = mesh, Part = mesh.Parts[slot] with { Count = 3 }, Special = special, Count = 1 });
        }
    }

    private void Add(Renderer renderer, Mesh mesh, in Frustum frustum, SurfaceVariant variant, Renderer? special)
    {
        if (renderer.MaxDistance > 0 || renderer.MinDistance > 0)
        {
            var away = Vector3.DistanceSquared(renderer.Object.Position, m_Eye);
            if (away < renderer.MinDistance * renderer.MinDistance) return;
            if (renderer.MaxDistance > 0 && away >= renderer.MaxDistance * renderer.MaxDistance) return;
        }

        var world = renderer.Object.World;
        var bounds = mesh.Bounds.Transform(world);
        // Limbs can leave the mesh's box, but not by more than their length.
        if (renderer is SkinRenderer) bounds = bounds.Grow(bounds.Size.Length() / 2);
        if (!frustum.Sees(bounds)) return;
        m_Places.Add(new InstancePlace(world));
        var distance = Distance(bounds);
        if (renderer.IsAroundEye) variant |= SurfaceVariant.Near;
        var parts = Math.Min(mesh.Parts.Length, renderer.Materials.Length);
        for (var slot = 0; slot < parts; slot++)
        {
            Add(distance, variant, new DrawItem
            {
                Material = renderer.Materials[slot],
                Mesh = mesh,
                Part = mesh.Parts[slot],
                Special = special,
                First = m_Places.Count - 1,
                Count = 1,
            });
        }
    }

    /// <summary>
    /// Large objects count as far away, because most of them is, and those around the camera, such as the ground, as the farthest.
    /// </summary>
    private float Distance(in Bounds bounds)
    {
        var nearest = Vector3.Clamp(m_Eye, bounds.Min, bounds.Max);
        var distance = Vector3.Distance(nearest, m_Eye);
        var great = m_Variant.HasFlag(SurfaceVariant.Indoors) ? 12 : 50;
        if (bounds.Size.LengthSquared() < great * great) return distance;
        return distance < 3 ? 1000 : MathF.Max(distance, 100);
    }

    private ScatterBuffer PlacesOf(ScatterRenderer scatter)
    {
        if (!m_Scatters.TryGetValue(scatter, out var buffer)) m_Scatters.Add(scatter, buffer = new ScatterBuffer(gl));
        buffer.Update(scatter.Places);
        return buffer;
    }

    private void Add(ScatterRenderer scatter, float far, in Frustum frustum)
    {
        if (scatter.Mesh is not { } mesh || scatter.Places.Length == 0) return;
        var buffer = PlacesOf(scatter);
        var eye = scatter.Object.ToLocalPoint(m_Eye).Z;
        if (VariantOf(scatter).HasFlag(SurfaceVariant.Landmark)) far *= ScenePainter.LandmarkReach;
        var reach = scatter.MaxDistance > 0 ? Math.Min(far, scatter.MaxDistance) : far;
        var (from, to) = frustum.RangeAlongZ(reach);
        // Tall things cast their shadows into view from farther away. They would fall on the road all at once otherwise.
        var shadow = frustum.ShadowSlope * buffer.LargestScale * mesh.Bounds.Max.Y;
        reach += MathF.Abs(shadow);
        (from, to) = (eye + from + MathF.Min(shadow, 0), eye + to + MathF.Max(shadow, 0));
        // For a shadow the simple shape is good enough.
        var nearReach = m_Variant.HasFlag(SurfaceVariant.ShadowPass) ? 0 : FineReach(scatter);
        var near = scatter.FarMesh != null && scatter.FarDistance > 0 ? Math.Min(reach, nearReach) : reach;
        // Most of a run is near, except for landmarks, which nearly everything else hides.
        AddRun(scatter, buffer, mesh, Math.Max(from, eye - near), Math.Min(to, eye + near), scatter.IsLandmark ? 100 : 20);
        if (near >= reach) return;
        var sunk = Math.Max(0, near - OverlapOf(scatter));
        AddRun(scatter, buffer, scatter.FarMesh!, Math.Max(from, eye + sunk), to, near);
        AddRun(scatter, buffer, scatter.FarMesh!, from, Math.Min(to, eye - sunk), near);
    }

    private static float FineReach(ScatterRenderer scatter) => scatter.FarDistance * m_FineShare[PictureQuality.Level];

    private static float OverlapOf(ScatterRenderer scatter) => scatter.Overlap * m_FineShare[PictureQuality.Level];

    /// <summary>The shadows of landmarks end where all others do.</summary>
    private SurfaceVariant VariantOf(ScatterRenderer scatter) => m_Variant | SurfaceVariant.Scattered
        | (scatter.IsLandmark && !m_Variant.HasFlag(SurfaceVariant.ShadowPass) ? SurfaceVariant.Landmark : SurfaceVariant.None);

    private void AddRun(ScatterRenderer scatter, ScatterBuffer buffer, Mesh shape, float from, float to, float distance)
    {
        var first = buffer.FirstFrom(from);
        var count = buffer.FirstFrom(to) - first;
        if (count <= 0) return;
        var parts = Math.Min(shape.Parts.Length, scatter.Materials.Length);
        for (var slot = 0; slot < parts; slot++)
        {
            Add(distance, VariantOf(scatter), new DrawItem
            {
                Material = scatter.Materials[slot],
                Mesh = shape,
                Part = shape.Parts[slot],
                Special = scatter,
                Places = buffer.Buffer,
                First = first,
                Count = count,
            });
        }
    }

    private void Add(float distance, SurfaceVariant variant, DrawItem item)
    {
        var isOpaque = item.Material.Blend is BlendMode.Opaque or BlendMode.Cutout;
        if (!isOpaque && variant.HasFlag(SurfaceVariant.ShadowPass)) return;
        if (MayLeaveOut && shaders.MustWait(item.Material, variant))
        {
            HasLeftOut = true;
            return;
        }

        item.Program = shaders.Surface(item.Material, variant);
        if (item.Material.Blend == BlendMode.Ghost) GhostDistance = MathF.Max(GhostDistance, distance);
        if (!isOpaque) m_SeeThrough.Add(SortedDraws.FarFirst(distance), m_Items.Count);
        else m_Opaque.Add(SortedDraws.ByState(variant.HasFlag(SurfaceVariant.Near) ? InCabin(item.Mesh) : distance, item), m_Items.Count);
        m_Items.Add(item);
    }

    /// <summary>The cabin is behind all else around the camera: the steering wheel, the mirrors and the driver's arms.</summary>
    private static float InCabin(Mesh mesh) => mesh.Bounds.Size.Length() < LeastCabin ? -1 : 0;

    private void SendPlaces()
    {
        m_SortedPlaces.Clear();
        Arrange(m_Opaque);
        Arrange(m_SeeThrough);
        m_PlaceBuffer.Send(CollectionsMarshal.AsSpan(m_SortedPlaces), BufferUsageARB.StreamDraw);
    }

    /// <summary>Puts the places in drawing order, because equal parts are drawn together from consecutive places.</summary>
    private void Arrange(SortedDraws draws)
    {
        var items = CollectionsMarshal.AsSpan(m_Items);
        foreach (var number in draws.Order)
        {
            ref var item = ref items[number];
            if (item.Places != null) continue;
            m_SortedPlaces.Add(m_Places[item.First]);
            item.First = m_SortedPlaces.Count - 1;
        }
    }

    private void Draw(ReadOnlySpan<int> order, bool onlyGhosts = false)
    {
        ShaderProgram? program = null;
        Material? material = null;
        var items = CollectionsMarshal.AsSpan(m_Items);
        for (var i = 0; i < order.Length; i++)
        {
            ref readonly var item = ref items[order[i]];
            if (onlyGhosts && item.Material.Blend != BlendMode.Ghost) continue;
            if (program != item.Program)
            {
                program = item.Program;
                program.Use();
                material = null;
            }

            if (material != item.Material)
            {
                material = item.Material;
                program.Fill(material, textures);
                SetMode(material);
            }

            if (item.Special != null) SetSpecial(program, item.Special, item.Mesh);
            var count = item.Count;
            while (i + 1 < order.Length && Continues(item, items[order[i + 1]]))
            {
                i++;
                count++;
            }

            (item.Places ?? m_PlaceBuffer).Draw(item.Mesh, item.Part, item.First, count);
            Triangles += item.Part.Count / 3 * count;
            if (m_IsSoftware && ++m_Draws % DrawsToAFlush == 0) gl.Flush();
        }
    }

    private static bool Continues(in DrawItem item, in DrawItem next) =>
        item.Special == null && next.Special == null && next.Program == item.Program && next.Material == item.Material
        && next.Mesh == item.Mesh && next.Part == item.Part;

    private void SetSpecial(ShaderProgram program, Renderer renderer, Mesh mesh)
    {
        if (renderer is not SkinRenderer skin)
        {
            program.Set("ObjectPlace", renderer.Object.World);
            program.Set("Sinking", renderer is ScatterRenderer scatter ? SinkingOf(scatter, mesh) : default);
            return;
        }

        Matrix4x4.Invert(skin.Object.World, out var toObject);
        var count = Math.Min(Math.Min(skin.Joints.Length, skin.RestPoses.Length), m_Joints.Length);
        for (var i = 0; i < count; i++) m_Joints[i] = skin.RestPoses[i] * skin.Joints[i].World * toObject;
        program.Set("JointPlaces", m_Joints.AsSpan(0, count));
    }

    /// <summary>
    /// Where far shapes begin to sink into near ones, over which length, and how deep. Near ones are smaller there and grow towards the
    /// eye.
    /// </summary>
    private static Vector4 SinkingOf(ScatterRenderer scatter, Mesh mesh)
    {
        if (scatter.Overlap == 0) return default;
        var (depth, middle) = mesh == scatter.FarMesh ? (mesh.Bounds.Size.X / 2, 0) : (-SmallerAtFirst, mesh.Bounds.Center.Y);
        return new Vector4(FineReach(scatter), OverlapOf(scatter), depth, middle);
    }

    private void SetMode(Material material)
    {
        if (material.TwoSided) gl.Disable(EnableCap.CullFace);
        else gl.Enable(EnableCap.CullFace);
        switch (material.Blend)
        {
            case BlendMode.Fade or BlendMode.Ghost:
                gl.BlendFuncSeparate(
                    BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
                break;
            case BlendMode.Transparent: gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha); break;
            case BlendMode.Additive: gl.BlendFunc(BlendingFactor.One, BlendingFactor.One); break;
        }
    }
}
