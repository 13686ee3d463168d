/*
 * Builds a template's object tree from the parsed GLB, then lays the component data over it.
 * Materials and meshes are decoded first into dictionaries by name, because the nodes and the
 * component data look them up there. The data is applied in two passes: Describe adds missing
 * components, then Fill sets their members through ComponentJson, which calls Resource to resolve
 * names. Resource asks the pack for sounds, textures and other models. One instance serves one
 * model.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using Material = Duneshift.Engine.Drawing.Material;
using Mesh = Duneshift.Engine.Drawing.Mesh;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Packs;

/// <summary>
/// Reads a template from a GLB file and the JSON file with its component data. GLB files of other tools work too.
/// </summary>
internal sealed class ModelReader
{
    private readonly Pack m_Pack;
    private readonly Dictionary<string, Material> m_Materials = [];
    /// <summary>
    /// ModelWriter can store a mesh several times under one name, once per set of materials. The
    /// last one read wins, and any of them will do: they share their geometry, and a node's
    /// materials come from its own primitives.
    /// </summary>
    private readonly Dictionary<string, Mesh> m_Meshes = [];

    private ModelReader(Pack pack) => m_Pack = pack;

    /// <summary>
    /// Whatever parsing throws is wrapped, so callers get a PackException for damaged input; one
    /// from a nested asset passes unchanged. Without data, the tree has just what the GLB gives.
    /// </summary>
    public static SceneObject Read(byte[] glb, byte[]? data, Pack pack)
    {
        try
        {
            var file = ModelRoot.ParseGLB(glb, new ReadSettings { Validation = ValidationMode.Skip });
            return new ModelReader(pack).Read(file, data == null ? [] : JsonNode.Parse(data)!.AsObject());
        }
        catch (Exception fault) when (fault is not PackException)
        {
            throw new PackException($"A model of the pack {pack.Name} is damaged: {fault.Message}", fault);
        }
    }

    private SceneObject Read(ModelRoot file, JsonObject data)
    {
        foreach (var material in file.LogicalMaterials) m_Materials[material.Name] = Read(material);
        foreach (var mesh in file.LogicalMeshes) m_Meshes[mesh.Name] = Read(mesh);

        // Only the first top node of the default scene becomes the template. An empty scene makes
        // First throw, which reaches the caller as a PackException.
        var root = Read(file.DefaultScene.VisualChildren.First());
        foreach (var (path, components) in data)
        {
            var place = path.Length == 0 ? root : root.Find(path);
            if (place == null) Log.Warning($"The pack {m_Pack.Name} describes '{path}', which its model lacks.");
            else Describe(place, components!.AsObject());
        }

        // In a second pass, because components may refer to others further down the list.
        foreach (var (path, components) in data)
            if ((path.Length == 0 ? root : root.Find(path)) is { } place) Fill(place, components!.AsObject(), root);
        return root;
    }

    /// <summary>
    /// Undoes the mirroring of ModelWriter: an x of -2 in the file becomes 2. The turn has y and z
    /// negated, since mirroring x reverses turns about those two axes but not about x.
    /// </summary>
    private SceneObject Read(Node node)
    {
        var place = node.LocalTransform.GetDecomposed();
        var (position, turn) = (place.Translation, place.Rotation);
        var result = new SceneObject(node.Name)
        {
            LocalPosition = new Vector3(-position.X, position.Y, position.Z),
            LocalRotation = new Quaternion(turn.X, -turn.Y, -turn.Z, turn.W),
            LocalScale = place.Scale,
        };
        if (node.Mesh is { } mesh)
        {
            result.Add<MeshRenderer>(renderer =>
            {
                renderer.Mesh = m_Meshes[mesh.Name];
                // Material i belongs to mesh part i, because the mesh is read with one part per
                // primitive in the same order.
                renderer.Materials = [.. mesh.Primitives.Select(p => p.Material == null ? Plain : m_Materials[p.Material.Name])];
            });
        }

        foreach (var child in node.VisualChildren) Read(child).SetParent(result, keepWorldPlace: false);
        return result;
    }

    /// <summary>
    /// One instance is shared by all models, so changing it changes each renderer that has it.
    /// </summary>
    private static Material Plain { get; } = new("Plain", "Standard");

    private static void Describe(SceneObject place, JsonObject components)
    {
        // Layer and Active are keys beside the component names. A component is added only if none
        // of its type is there, so the MeshRenderer made from the node is kept and filled later.
        foreach (var (name, value) in components)
        {
            if (name == "Layer") place.Layer = value!.GetValue<int>();
            else if (name == "Active") place.Active = value!.GetValue<bool>();
            else if (ComponentNames.Find(name) is not { } type) Log.Warning($"There is no component named {name}.");
            else if (!place.Components.Any(type.IsInstanceOfType)) place.Add(type);
        }
    }

    private void Fill(SceneObject place, JsonObject components, SceneObject root)
    {
        // Describe has added the components by now, so First finds one. It has also logged unknown
        // names, which are skipped silently here.
        foreach (var (name, value) in components)
            if (value is JsonObject members && ComponentNames.Find(name) is { } type)
                ComponentJson.ReadMembers(members, place.Components.First(type.IsInstanceOfType), root, Resource);
    }

    private object? Resource(Type type, string name)
    {
        if (type == typeof(Material)) return m_Materials.GetValueOrDefault(name);
        if (type == typeof(Mesh)) return m_Meshes.GetValueOrDefault(name);
        if (type == typeof(Sound)) return m_Pack.Sound(name);
        // Model would throw for a missing file, so Has is asked first, and the null lets
        // ReadReference log a warning.
        if (type == typeof(SceneObject)) return m_Pack.Has($"{name}.glb") ? m_Pack.Model(name) : null;
        return type == typeof(Texture) ? m_Pack.Texture(name) : null;
    }

    private Material Read(SharpGLTF.Schema2.Material source)
    {
        // The shader entry marks a material from ModelWriter; the other entries must then be
        // present too, or reading fails.
        if (source.Extras is not JsonObject extras || extras["shader"] is not { } shader) return ReadPlain(source);
        var material = new Material(source.Name, shader.GetValue<string>())
        {
            TwoSided = source.DoubleSided,
            Blend = Enum.Parse<BlendMode>(extras["blend"]!.GetValue<string>()),
        };
        foreach (var (property, value) in extras["values"]!.AsObject())
            material.Set(property, new Vector4(Number(value, 0), Number(value, 1), Number(value, 2), Number(value, 3)));
        foreach (var (property, texture) in extras["textures"]!.AsObject())
            material.Set(property, m_Pack.Texture(texture!.GetValue<string>()));
        foreach (var keyword in extras["keywords"]!.AsArray()) material.Switch(keyword!.GetValue<string>());
        return material;
    }

    private static float Number(JsonNode? value, int index) => value![index]!.GetValue<float>();

    /// <summary>Reads a material of a modelling tool: base color, roughness and metal.</summary>
    private static Material ReadPlain(SharpGLTF.Schema2.Material source)
    {
        var material = new Material(source.Name, "Standard") { TwoSided = source.DoubleSided };
        if (source.FindChannel("BaseColor") is { } color)
        {
            material.Set("Color", color.Color);
            if (color.Texture?.PrimaryImage is { } image)
                material.Set("ColorMap", PictureFile.Read(source.Name, image.Content.Content.ToArray));
        }

        if (source.FindChannel("MetallicRoughness") is { } surface)
            material.Set("Roughness", surface.GetFactor("RoughnessFactor")).Set("Metal", surface.GetFactor("MetallicFactor"));
        return material;
    }

    private static Mesh Read(SharpGLTF.Schema2.Mesh source)
    {
        var vertices = new VertexCollector();
        var indices = new List<uint>();
        var parts = new List<MeshPart>();
        foreach (var primitive in source.Primitives)
        {
            var first = vertices.Add(primitive);
            var start = indices.Count;
            var corners = primitive.GetIndices();
            // Indices are shifted to where the primitive's vertices begin, and swapping the last
            // two corners undoes Triangles of ModelWriter: with first at 100, 0 1 2 becomes 100
            // 102 101. An incomplete triangle at the end is dropped, so 7 indices give two
            // triangles.
            for (var i = 0; i + 2 < corners.Count; i += 3)
            {
                indices.Add(corners[i] + first);
                indices.Add(corners[i + 2] + first);
                indices.Add(corners[i + 1] + first);
            }

            parts.Add(new MeshPart(start, indices.Count - start));
        }

        return vertices.Build(source.Name, [.. indices], [.. parts]);
    }
}
