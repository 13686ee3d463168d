/*
 * Bakes the light of a room draft and turns the draft into a model with meshes, materials and a
 * light object. Write runs the whole path: the constructor prepares scene, light and light map,
 * AddParts builds one mesh per drawn part, and AddLight adds the panorama. Flat faces take their
 * light from the light map and round shapes from their vertex colors. The draft must be complete
 * before Write is called, because its parts refer to light points by index.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Rooms;

/// <summary>Makes the model of a room, including its light, from a draft.</summary>
internal sealed class RoomModel
{
    private readonly RoomDraft m_Room;
    private readonly RoomScene m_Scene;
    private readonly LightSheet m_Sheet;
    /// <summary>
    /// Lit copies by their source material, shared by all parts of the room. Build fills it, and
    /// AddParts reads it afterwards for the settings.
    /// </summary>
    private readonly Dictionary<Material, Material> m_Lit = [];

    private RoomModel(RoomDraft room)
    {
        m_Room = room;
        m_Scene = new RoomScene(room);
        // The scene must exist first, as its constructor numbers the light points and sets First
        // on faces and parts. Baking comes before anything here reads the scene's light, which
        // starts out as zero.
        new LightBaker(room, m_Scene).Bake();
        m_Sheet = new LightSheet(room, m_Scene);
        Root = new SceneObject(room.Name);
    }

    private SceneObject Root { get; }

    /// <summary>Calculates the room's light and writes its model into a pack.</summary>
    /// <param name="addPlaces">Adds the places and data that the game looks up.</param>
    public static void Write(RoomDraft room, Surroundings air, PackWriter pack, Action<SceneObject> addPlaces)
    {
        var model = new RoomModel(room);
        model.AddParts();
        model.AddLight(air, pack);
        // Runs before the model goes into the pack, so that the added places are part of what is
        // handed over.
        addPlaces(model.Root);
        pack.AddModel(room.Name, model.Root);
    }

    private void AddParts()
    {
        // Unseen parts get no object, but their triangles are in the scene, so they still block
        // light.
        foreach (var part in m_Room.Parts.Where(part => !part.IsUnseen))
        {
            new SceneObject(part.Name, Root).Add<MeshRenderer>(renderer =>
            {
                (renderer.Mesh, renderer.Materials) = Build(part);
                renderer.CastsShadow = false;
                // The floor can't reflect itself.
                renderer.IsReflected = renderer.Materials.All(material => !material.Has("FLOOR"));
            });
        }

        // Has to follow the loop, since the lit copies only come into being while the parts are
        // built.
        var materials = m_Lit.Values.Where(material => !material.Has("MATTE") && !RoomFinish.Shines(material)).ToList();
        // Throws unless exactly one material used by drawn parts has FLOOR and is neither matte
        // nor shining. Several parts may share it, because they then share one lit copy.
        var floor = materials.Single(material => material.Has("FLOOR"));
        Root.Describe("BuildingSettings", new
        {
            ReflectionProbes = new[] { "Light" },
            QualityObjects = m_Room.Parts.Where(part => part.IsTrifle).Select(part => part.Name),
            QualityMaterials = materials.Where(material => material != floor).Select(material => material.Name),
            GroundMaterial = floor.Name,
        });
    }

    private void AddLight(Surroundings air, PackWriter pack)
    {
        var around = new Panorama(m_Room, m_Scene);
        var picture = around.Paint();
        pack.AddTexture(picture);
        // The name must match the entry in ReflectionProbes above. The object stands at the point
        // from which the panorama is painted.
        new SceneObject("Light", Root) { LocalPosition = around.Eye }.Add<RoomLight>(light =>
        {
            light.Ambient = around.Measure();
            light.Panorama = picture;
            (light.Lowest, light.Highest) = (m_Room.Walls.Min, m_Room.Walls.Max);
            light.Air = air;
        });
    }

    private (Mesh Mesh, Material[] Materials) Build(RoomPart part)
    {
        var (positions, normals, texture, sheet) = (new List<Vector3>(), new List<Vector3>(), new List<Vector2>(), new List<Vector2>());
        var colors = new List<uint>();
        var runs = new Dictionary<Material, List<uint>>();
        foreach (var face in part.Faces)
        {
            // Each face gets four vertices of its own, since neighbours differ in normal and light
            // map place.
            var first = (uint)positions.Count;
            foreach (var (across, up) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (1, 1), (1, 0)])
            {
                positions.Add(face.At(across, up));
                normals.Add(face.NormalAt(across));
                texture.Add(face.TextureAt(across, up));
                sheet.Add(m_Sheet.PlaceOf(face, across, up));
                // All vertex lists must stay equally long, so flat faces get a constant color here
                // and round shapes a constant light map place below.
                colors.Add(LightCode.One);
            }

            // Two triangles share the diagonal from lower left to upper right; the second face of
            // a part gets 4, 5, 6 and 4, 6, 7.
            Run(face.Finish.Material).AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        var firstRound = (uint)positions.Count;
        for (var i = 0; i < part.Round.Vertices.Length; i++)
        {
            positions.Add(part.Round.Vertices[i].Position);
            normals.Add(part.Round.Vertices[i].Normal);
            texture.Add(part.Round.Vertices[i].Texture);
            sheet.Add(m_Sheet.White);
            // Works only while the vertices keep the order in which the scene numbered them.
            colors.Add(LightCode.Of(m_Scene.Light[part.First + i]));
        }

        // Round shapes count their corners from 0, so these move behind the faces' vertices: after
        // three faces, corner 5 becomes 17.
        foreach (var (material, run) in part.Round.Parts) Run(material).AddRange(run.Select(corner => corner + firstRound));

        var indices = new List<uint>();
        var parts = new List<MeshPart>();
        // Values and Keys come in the same order, so each mesh part matches the material at its
        // index. Runs of 6 and 12 indices become parts starting at 0 and 6.
        foreach (var run in runs.Values)
        {
            parts.Add(new MeshPart(indices.Count, run.Count));
            indices.AddRange(run);
        }

        return (new Mesh
        {
            Name = $"{m_Room.Name}_{part.Name}",
            Positions = [.. positions],
            Normals = [.. normals],
            TextureCoordinates = [.. texture],
            LightPlaces = [.. sheet],
            Colors = [.. colors],
            Indices = [.. indices],
            Parts = [.. parts],
        }, [.. runs.Keys]);

        List<uint> Run(Material material)
        {
            var lit = Lit(material);
            if (!runs.TryGetValue(lit, out var run)) runs[lit] = run = [];
            return run;
        }
    }

    /// <summary>A copy of the material with the room's light map; the original may also be used by other rooms.</summary>
    private Material Lit(Material material)
    {
        if (m_Lit.TryGetValue(material, out var lit)) return lit;
        lit = material.Copy();
        // Shining materials are copied too, but get no light map, as their faces have no texels.
        if (!RoomFinish.Shines(material)) lit.Set("LightMap", m_Sheet.Picture);
        return m_Lit[material] = lit;
    }
}
