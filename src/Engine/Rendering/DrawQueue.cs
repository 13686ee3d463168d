using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// What one camera sees, in drawing order: opaque things by shader, material and mesh, so that equal ones are drawn in
/// one go; then the see-through ones from far to near.
/// </summary>
internal sealed class DrawQueue(GL gl, ShaderLibrary shaders, TextureStore textures)
{
    private static readonly Comparison<DrawItem> m_ByState = (a, b) =>
    {
        if (a.Program != b.Program) return a.Program.Number.CompareTo(b.Program.Number);
        if (a.Material != b.Material) return a.Material.Id.CompareTo(b.Material.Id);
        if (a.Mesh != b.Mesh) return a.Mesh.Id.CompareTo(b.Mesh.Id);
        return a.Part.Start != b.Part.Start ? a.Part.Start.CompareTo(b.Part.Start) : a.Distance.CompareTo(b.Distance);
    };

    private static readonly Comparison<DrawItem> m_FarFirst = (a, b) => b.Distance.CompareTo(a.Distance);

    private readonly List<DrawItem> m_Opaque = [];
    private readonly List<DrawItem> m_SeeThrough = [];
    private readonly List<InstancePlace> m_Places = [];
    private readonly uint m_PlaceBuffer = gl.GenBuffer();
    private readonly Dictionary<ScatterRenderer, ScatterBuffer> m_Scatters = [];

    public void Collect(Camera camera, in Frustum frustum)
    {
        m_Opaque.Clear();
        m_SeeThrough.Clear();
        m_Places.Clear();
        var eye = camera.Object.Position;
        foreach (var renderer in DrawList.Renderers)
        {
            if ((camera.Layers & (1u << renderer.Object.Layer)) == 0) continue;
            if (renderer is MeshRenderer { Mesh: { } mesh }) Add(renderer, mesh, eye, frustum);
            else if (renderer is ScatterRenderer scatter) Add(scatter, eye, camera.Far);
        }

        m_Opaque.Sort(m_ByState);
        m_SeeThrough.Sort(m_FarFirst);
    }

    public void DrawOpaque()
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_PlaceBuffer);
        ArrangePlaces(m_Opaque);
        gl.BufferData<InstancePlace>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(m_Sorted), BufferUsageARB.StreamDraw);
        Draw(m_Opaque);
    }

    public void DrawSeeThrough()
    {
        if (m_SeeThrough.Count == 0) return;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_PlaceBuffer);
        ArrangePlaces(m_SeeThrough);
        gl.BufferData<InstancePlace>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(m_Sorted), BufferUsageARB.StreamDraw);
        gl.Enable(EnableCap.Blend);
        gl.DepthMask(false);
        Draw(m_SeeThrough);
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
    }

    private readonly List<InstancePlace> m_Sorted = [];

    private void ArrangePlaces(List<DrawItem> items)
    {
        m_Sorted.Clear();
        foreach (ref var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Places != 0) continue;
            m_Sorted.Add(m_Places[item.First]);
            item.First = m_Sorted.Count - 1;
        }
    }

    private void Add(Renderer renderer, Mesh mesh, Vector3 eye, in Frustum frustum)
    {
        var world = renderer.Object.World;
        var bounds = mesh.Bounds.Transform(world);
        var distance = Vector3.Distance(bounds.Center, eye);
        if (renderer.MaxDistance > 0 && distance > renderer.MaxDistance) return;
        if (!frustum.Sees(bounds)) return;
        m_Places.Add(new InstancePlace(world));
        for (var slot = 0; slot < mesh.Parts.Length; slot++)
        {
            if (slot >= renderer.Materials.Length) break;
            Add(new DrawItem
            {
                Material = renderer.Materials[slot],
                Mesh = mesh,
                Part = mesh.Parts[slot],
                Distance = distance,
                First = m_Places.Count - 1,
                Count = 1,
            });
        }
    }

    private void Add(ScatterRenderer scatter, Vector3 eye, float far)
    {
        if (scatter.Mesh is not { } mesh || scatter.Places.Length == 0) return;
        if (!m_Scatters.TryGetValue(scatter, out var buffer)) m_Scatters[scatter] = buffer = new ScatterBuffer(gl);
        var world = scatter.Object.World;
        var z = scatter.Object.ToLocalPoint(eye).Z;
        var reach = scatter.MaxDistance > 0 ? Math.Min(far, scatter.MaxDistance) : far;
        buffer.Update(scatter.Places);
        var near = scatter.FarMesh != null && scatter.FarDistance > 0 ? Math.Min(reach, scatter.FarDistance) : reach;
        AddRun(mesh, z - near, z + near);
        if (near >= reach) return;
        AddRun(scatter.FarMesh!, z + near, z + reach);
        AddRun(scatter.FarMesh!, z - reach, z - near);

        void AddRun(Mesh shape, float from, float to)
        {
            var first = buffer.FirstFrom(from);
            var count = buffer.FirstFrom(to) - first;
            if (count <= 0) return;
            for (var slot = 0; slot < Math.Min(shape.Parts.Length, scatter.Materials.Length); slot++)
            {
                Add(new DrawItem
                {
                    Material = scatter.Materials[slot],
                    Mesh = shape,
                    Part = shape.Parts[slot],
                    Places = buffer.Number,
                    First = first,
                    Count = count,
                    Object = world,
                });
            }
        }
    }

    private void Add(DrawItem item)
    {
        item.Program = shaders.Surface(item.Material, item.Places != 0);
        (item.Material.Blend is BlendMode.Opaque or BlendMode.Cutout ? m_Opaque : m_SeeThrough).Add(item);
    }

    private void Draw(List<DrawItem> items)
    {
        ShaderProgram? program = null;
        Material? material = null;
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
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

            var count = item.Count;
            if (item.Places != 0)
            {
                program.Set("ObjectPlace", item.Object);
            }
            else
            {
                while (i + 1 < items.Count && Continues(item, items[i + 1]))
                {
                    i++;
                    count++;
                }
            }

            MeshBuffers.Of(gl, item.Mesh).Draw(item.Part, item.Places != 0 ? item.Places : m_PlaceBuffer, item.First, count);
        }
    }

    private static bool Continues(in DrawItem item, in DrawItem next) =>
        next.Places == 0 && next.Program == item.Program && next.Material == item.Material && next.Mesh == item.Mesh
        && next.Part == item.Part;

    private void SetMode(Material material)
    {
        if (material.TwoSided) gl.Disable(EnableCap.CullFace);
        else gl.Enable(EnableCap.CullFace);
        switch (material.Blend)
        {
            case BlendMode.Fade: gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha); break;
            case BlendMode.Transparent: gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha); break;
            case BlendMode.Additive: gl.BlendFunc(BlendingFactor.One, BlendingFactor.One); break;
        }
    }
}
