/*
 * Does all its work in the constructor: it writes the spare materials, walks the object tree and
 * then serialises both files, so Glb, Data and Textures are complete once it returns. Each object
 * becomes a node, and its components go into m_Data under the object's path. WriteLooks sends a
 * renderer's meshes and materials into the GLB, where dictionaries keep shared ones from being
 * written twice. Names link the two files, so two different materials or two different meshes with
 * one name are an error.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using Material = Duneshift.Engine.Drawing.Material;
using Mesh = Duneshift.Engine.Drawing.Mesh;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Packs;

/// <summary>
/// Writes a tree of objects as a GLB file, which any modelling tool can open, and a JSON file with the component data. GLB is
/// right-handed, so x is negated.
/// </summary>
internal sealed class ModelWriter
{
    private readonly ModelRoot m_Glb = ModelRoot.CreateModel();
    private readonly SceneObject m_Model;
    /// <summary>
    /// The array in the key compares by reference, so Write searches with SequenceEqual instead of
    /// looking the key up.
    /// </summary>
    private readonly Dictionary<(Mesh, Material[]), SharpGLTF.Schema2.Mesh> m_Meshes = [];
    private readonly Dictionary<Mesh, Shape> m_Shapes = [];
    private readonly Dictionary<Material, SharpGLTF.Schema2.Material> m_Materials = [];
    private readonly JsonObject m_Data = [];

    public ModelWriter(SceneObject model, IEnumerable<Material> spareMaterials)
    {
        m_Model = model;
        // These get into the file even if no renderer uses them, so component data can refer to
        // them by name.
        foreach (var material in spareMaterials) Write(material);
        Write(model, m_Glb.UseScene("Scene").CreateNode(model.Name));
        Glb = m_Glb.WriteGLB(new WriteSettings { Validation = ValidationMode.Skip }).ToArray();
        Data = System.Text.Json.JsonSerializer.SerializeToUtf8Bytes(m_Data);
    }

    public byte[] Glb { get; }

    public byte[] Data { get; }

    /// <summary>
    /// Filled as materials are written. The GLB holds only the names, so the pictures have to be
    /// stored in the pack separately.
    /// </summary>
    public HashSet<Texture> Textures { get; } = [];

    private void Write(SceneObject place, Node node)
    {
        var (position, turn) = (place.LocalPosition, place.LocalRotation);
        // A position of 2, 1, 3 is written as -2, 1, 3, and the turn changes sign in y and z to
        // match. ModelReader undoes this with the same steps, so both must change together.
        node.LocalTransform = new SharpGLTF.Transforms.AffineTransform(
            place.LocalScale,
            new Quaternion(turn.X, -turn.Y, -turn.Z, turn.W),
            new Vector3(-position.X, position.Y, position.Z));

        var components = new JsonObject();
        foreach (var component in place.Components)
        {
            if (component is Described described)
            {
                // The component is already JSON here. It is copied because a node that has a
                // parent can't be added to another.
                components[described.Type] = described.Data.DeepClone();
                continue;
            }

            // The members must be written first, because WriteLooks may remove some of them from
            // data again.
            var data = ComponentJson.WriteMembers(component, PathOf);
            if (component is Renderer renderer) WriteLooks(renderer, node, data);
            components[component.GetType().Name] = data;
        }

        // Defaults are left out, and an object with nothing to say gets no entry. A component
        // whose members all have their defaults still gets an empty object, as the reader adds
        // components by these keys.
        if (place.Layer != 0) components["Layer"] = place.Layer;
        if (!place.Active) components["Active"] = false;
        if (components.Count > 0) m_Data[PathOf(place)] = components;
        foreach (var child in place.Children) Write(child, node.CreateNode(child.Name));
    }

    private void WriteLooks(Renderer renderer, Node node, JsonObject data)
    {
        foreach (var material in renderer.Materials) Write(material);
        if (renderer is MeshRenderer { Mesh: { } mesh })
        {
            // The node itself carries mesh and materials here, and ModelReader takes them from
            // there, so they are dropped from the data.
            node.Mesh = Write(mesh, renderer.Materials);
            data.Remove(nameof(MeshRenderer.Mesh));
            data.Remove(nameof(Renderer.Materials));
        }
        else if (renderer is SkinRenderer { Mesh: { } skin })
        {
            // The mesh only has to be in the file, as the data keeps its name. Setting it on the
            // node would make the reader add a MeshRenderer.
            Write(skin, renderer.Materials);
        }
        else if (renderer is ScatterRenderer scatter)
        {
            if (scatter.Mesh != null) Write(scatter.Mesh, renderer.Materials);
            if (scatter.FarMesh != null) Write(scatter.FarMesh, renderer.Materials);
        }
    }

    /// <summary>Other models of the pack are referred to by name.</summary>
    private string PathOf(SceneObject place) => place.Parent == null && place != m_Model ? place.Name : place.PathFrom(m_Model);

    private SharpGLTF.Schema2.Material Write(Material material)
    {
        if (m_Materials.TryGetValue(material, out var known)) return known;
        // The reader finds materials by name, so a second one of the same name would replace the
        // first.
        if (m_Materials.Keys.Any(other => other.Name == material.Name))
            throw new PackException($"The model {m_Model.Name} has two materials named {material.Name}.");
        var written = m_Glb.CreateMaterial(material.Name);
        written.DoubleSided = material.TwoSided;
        var values = new JsonObject();
        foreach (var (property, value) in material.Values) values[property.Name] = new JsonArray(value.X, value.Y, value.Z, value.W);
        var textures = new JsonObject();
        foreach (var (property, texture) in material.Textures)
        {
            textures[property.Name] = texture.Name;
            Textures.Add(texture);
        }

        // ModelReader needs each of these entries, and takes the shader entry as the sign that the
        // material was written here.
        written.Extras = new JsonObject
        {
            ["shader"] = material.Shader,
            ["blend"] = material.Blend.ToString(),
            ["values"] = values,
            ["textures"] = textures,
            ["keywords"] = new JsonArray([.. material.Keywords.Select(keyword => JsonValue.Create(keyword))]),
        };
        return m_Materials[material] = written;
    }

    private SharpGLTF.Schema2.Mesh Write(Mesh mesh, Material[] materials)
    {
        // A GLB ties materials to a mesh's primitives, so the same mesh with other materials is
        // written as a further mesh of that name. Only a different mesh with the name is an error.
        foreach (var ((other, otherMaterials), known) in m_Meshes)
        {
            if (other == mesh && otherMaterials.SequenceEqual(materials)) return known;
            if (other != mesh && other.Name == mesh.Name)
                throw new PackException($"The model {m_Model.Name} has two meshes named {mesh.Name}.");
        }

        var written = m_Glb.CreateMesh(mesh.Name);
        var shape = m_Shapes.TryGetValue(mesh, out var same) ? same : m_Shapes[mesh] = Write(mesh);
        for (var i = 0; i < mesh.Parts.Length; i++)
        {
            var primitive = written.CreatePrimitive();
            foreach (var (name, accessor) in shape.Attributes) primitive.SetVertexAccessor(name, accessor);
            primitive.SetIndexAccessor(shape.Parts[i]);
            // With fewer materials than parts the last one is repeated: 3 parts and 2 materials
            // use 0, 1, 1. Without any, the reader falls back to Plain.
            if (materials.Length > 0) primitive.Material = Write(materials[Math.Min(i, materials.Length - 1)]);
        }

        return m_Meshes[(mesh, materials)] = written;
    }

    private Shape Write(Mesh mesh)
    {
        var attributes = new List<(string Name, Accessor Accessor)>
        {
            ("POSITION", Floats(Mirrored(mesh.Positions), DimensionType.VEC3)),
            ("NORMAL", Floats(Mirrored(mesh.Normals), DimensionType.VEC3)),
        };
        if (mesh.TextureCoordinates is { } uv) attributes.Add(("TEXCOORD_0", Floats(uv, DimensionType.VEC2)));
        if (mesh.LightPlaces is { } light) attributes.Add(("TEXCOORD_1", Floats(light, DimensionType.VEC2)));
        if (mesh.Colors is { } colors) attributes.Add(("COLOR_0", Bytes(colors, normalized: true)));
        if (mesh.Joints is { } joints) attributes.Add(("JOINTS_0", Bytes(joints, normalized: false)));
        if (mesh.JointShares is { } shares) attributes.Add(("WEIGHTS_0", Floats(shares, DimensionType.VEC4)));
        return new Shape(
            attributes, [.. mesh.Parts.Select(part => Triangles(mesh.Indices.AsSpan(part.Start, part.Count)))]);
    }

    private static Vector3[] Mirrored(Vector3[] source) => Array.ConvertAll(source, v => new Vector3(-v.X, v.Y, v.Z));

    /// <summary>
    /// The values are reinterpreted as bytes, so T must consist of exactly as many floats as the
    /// dimensions say.
    /// </summary>
    private Accessor Floats<T>(T[] values, DimensionType dimensions) where T : unmanaged
    {
        var accessor = m_Glb.CreateAccessor();
        accessor.SetVertexData(View(MemoryMarshal.AsBytes<T>(values), BufferMode.ARRAY_BUFFER), 0, values.Length,
            new AttributeFormat(dimensions));
        return accessor;
    }

    /// <summary>
    /// Each uint is four packed bytes. Normalized ones stand for 0 to 1, so 255 reads as 1, while
    /// joints must stay whole numbers.
    /// </summary>
    private Accessor Bytes(uint[] values, bool normalized)
    {
        var accessor = m_Glb.CreateAccessor();
        accessor.SetVertexData(View(MemoryMarshal.AsBytes<uint>(values), BufferMode.ARRAY_BUFFER), 0, values.Length,
            new AttributeFormat(DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, normalized));
        return accessor;
    }

    /// <summary>Negating x flips the triangles, so two corners are swapped to turn them back.</summary>
    private Accessor Triangles(ReadOnlySpan<uint> indices)
    {
        // The span looks into the mesh's own indices, so a copy is turned: 0 1 2 becomes 0 2 1.
        var turned = indices.ToArray();
        for (var i = 0; i + 2 < turned.Length; i += 3) (turned[i + 1], turned[i + 2]) = (turned[i + 2], turned[i + 1]);
        var accessor = m_Glb.CreateAccessor();
        accessor.SetIndexData(View(MemoryMarshal.AsBytes<uint>(turned), BufferMode.ELEMENT_ARRAY_BUFFER), 0, turned.Length,
            IndexEncodingType.UNSIGNED_INT);
        return accessor;
    }

    /// <summary>
    /// The null takes the whole array, and the stride of 0 means that the elements are tightly
    /// packed.
    /// </summary>
    private BufferView View(ReadOnlySpan<byte> bytes, BufferMode mode) =>
        m_Glb.UseBufferView(bytes.ToArray(), 0, null, 0, mode);

    /// <summary>A mesh's data in the file, shared by meshes that only differ in their materials.</summary>
    private sealed record Shape(List<(string Name, Accessor Accessor)> Attributes, Accessor[] Parts);
}
