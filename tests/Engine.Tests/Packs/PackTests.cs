/*
 * Writes packs with PackWriter, opens them with Pack.Open and compares what comes back, including
 * when the file is damaged, replaced or gone. Textures go back to the file for their pixels after
 * ForgetPixels, so a pack's path still matters once it is open. Each test works in a temporary
 * folder of its own, which xUnit has deleted through Dispose after the test.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Packs;

public sealed class PackTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("packs").FullName;

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Fact]
    public void A_model_comes_back_with_its_shape_looks_and_data()
    {
        // Two pixels of four bytes each, the second half transparent, so a lost alpha channel
        // would show.
        var dots = Texture.FromPixels("dots", 2, 1, [255, 0, 0, 255, 0, 0, 255, 128]);
        var paint = new Material("Paint", "ClearCoat").Set("Color", new Vector4(1, 0.5f, 0, 1)).Set("Map", dots).Switch("FLAKES");
        var triangle = new Mesh
        {
            Name = "triangle",
            Positions = [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1)],
            Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
            LightPlaces = [new(0.25f, 0.5f), new(1, 0), new(0, 1)],
            Colors = [0xff0000ff, 0x80010203, 0],
            Indices = [0, 1, 2],
            Parts = [new(0, 3)],
        };
        var car = new SceneObject("car");
        var door = new SceneObject("door", car) { LocalPosition = new(1, 2, 3), LocalEuler = new(10, 40, 5), Layer = 11 };
        door.Add<MeshRenderer>(r => (r.Mesh, r.Materials) = (triangle, [paint]));
        door.Add<BoxCollider>(b => b.Size = new Vector3(1, 2, 3));
        // Uses the same mesh and material as the door, but sits on the root, so both renderers
        // have to find their way back.
        car.Add<ScatterRenderer>(r => (r.Mesh, r.Materials, r.Places) = (triangle, [paint], [new(Vector3.One, 45, 2, 0.5f)]));
        // The data goes in as plain values, with the door given by its name. On reading it becomes
        // a Hinges component whose Doors hold the object itself, which is checked below against
        // the door that was found.
        car.Describe("Hinges", new { Opening = 60f, Doors = new[] { "door" } });

        var writer = new PackWriter();
        writer.AddModel("car", car);
        var path = Path.Combine(m_Folder, "thimble.pack");
        writer.Save(path);
        var pack = Pack.Open(path);
        var read = pack.Model("car");

        var readDoor = read.Find("door")!;
        Assert.Equal((door.LocalPosition, 11), (readDoor.LocalPosition, readDoor.Layer));
        // The angles may differ by a thousandth, while the position above has to match exactly.
        Assert.Equal(0, Vector3.Distance(door.LocalEuler, readDoor.LocalEuler), 1e-3f);
        Assert.Equal(new Vector3(1, 2, 3), readDoor.Get<BoxCollider>()!.Size);
        var renderer = readDoor.Get<MeshRenderer>()!;
        Assert.Equal(triangle.Positions, renderer.Mesh!.Positions);
        Assert.Equal(triangle.Indices, renderer.Mesh.Indices);
        Assert.Equal(triangle.LightPlaces, renderer.Mesh.LightPlaces);
        Assert.Equal(triangle.Colors, renderer.Mesh.Colors);
        Assert.Equal(("Paint", "ClearCoat", true), (renderer.Materials[0].Name, renderer.Materials[0].Shader, renderer.Materials[0].Has("FLAKES")));
        Assert.Equal(dots.Pixels, renderer.Materials[0].Texture("Map")!.Pixels);
        Assert.Equal(new Placement(Vector3.One, 45, 2, 0.5f), Assert.Single(read.Get<ScatterRenderer>()!.Places));
        var hinges = read.Get<Hinges>()!;
        Assert.Equal((60f, readDoor), (hinges.Opening, Assert.Single(hinges.Doors)));

        // Unloading ends the objects of the model, but the renderer variable still holds the
        // material and its picture, which are used further on.
        pack.Unload();
        Assert.False(read.Exists());

        // A picture that was only on the graphics card is read again, and a missing file doesn't end the game.
        var picture = renderer.Materials[0].Texture("Map")!;
        picture.ForgetPixels();
        Assert.Equal(dots.Pixels, picture.Pixels);
        picture.ForgetPixels();
        File.Delete(path);
        // Eight zero bytes: the picture keeps its length, so whoever reads the pixels needs no
        // special case for a missing file.
        Assert.Equal(new byte[dots.Pixels.Length], picture.Pixels);
    }

    [Fact]
    public void A_picture_that_an_update_makes_smaller_while_the_game_runs_is_left_blank()
    {
        var path = Path.Combine(m_Folder, "sky.pack");
        Save(width: 4);
        var picture = Pack.Open(path).Texture("sky");
        Assert.Equal(Enumerable.Repeat<byte>(9, 16), picture.Pixels);
        picture.ForgetPixels();
        // Replaces the file behind the opened picture. It now offers 8 bytes where the picture
        // expects 16.
        Save(width: 2);
        // Blank throughout, not half filled with nines, and still as long as the first size
        // demands.
        Assert.Equal(new byte[16], picture.Pixels);

        void Save(int width)
        {
            var writer = new PackWriter();
            writer.AddTexture(Texture.FromPixels("sky", width, 1, [.. Enumerable.Repeat<byte>(9, width * 4)]));
            writer.Save(path);
        }
    }

    [Fact]
    public void A_damaged_pack_is_refused_with_one_clear_line()
    {
        var path = Path.Combine(m_Folder, "broken.pack");
        File.WriteAllText(path, "not a pack");
        // The message has to name the file, so that a player or a log shows which pack is meant.
        Assert.Contains("broken.pack cannot be read", Assert.Throws<PackException>(() => Pack.Open(path)).Message);
    }

    [Fact]
    public void A_pack_that_cannot_be_saved_takes_no_space()
    {
        var path = Path.Combine(m_Folder, "sky.pack");
        // A folder in the place of the file makes the save fail. GetFiles doesn't list folders, so
        // the empty result below means that no partly written file was left either.
        Directory.CreateDirectory(path);
        Assert.ThrowsAny<Exception>(() => new PackWriter().Save(path));
        Assert.Empty(Directory.GetFiles(m_Folder));
    }

    /// <summary>
    /// Takes the data given to Describe: the type and its properties bear the names used there, and
    /// the string array of names arrives as an array of objects.
    /// </summary>
    public sealed class Hinges : Component
    {
        public float Opening { get; set; }

        public SceneObject[] Doors { get; set; } = [];
    }
}
