using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Tests.Drawing;

/// <summary>Draws small pictures without a display and looks at their pixels.</summary>
public sealed class PictureTests : IDisposable
{
    private const int Width = 64;
    private const int Height = 36;

    private static readonly Vector4 m_Red = new(1, 0, 0, 1);
    private static readonly Vector4 m_Green = new(0, 1, 0, 1);
    private static readonly Vector4 m_Blue = new(0, 0, 1, 1);

    private readonly WindowHost m_Host = new(new WindowOptions("test") { IsOffScreen = true, Width = Width, Height = Height }, seed: 1);

    public void Dispose() => m_Host.Dispose();

    [Theory]
    [InlineData(PictureQuality.Lowest)]
    [InlineData(PictureQuality.High)]
    public void Right_is_right_and_up_is_up(int quality)
    {
        PictureQuality.Level = quality;
        PutSigns(z: 5);
        Scene.Current.Add("eye").Add<Camera>();
        m_Host.Step();
        var picture = m_Host.Photograph();
        Assert.Equal("red", ColorAt(picture, 0.8f, 0.5f));
        Assert.Equal("green", ColorAt(picture, 0.5f, 0.2f));
        Assert.NotEqual("red", ColorAt(picture, 0.2f, 0.5f));
    }

    [Fact]
    public void A_mirror_swaps_sides_but_stands_upright()
    {
        PutSigns(z: -5);
        var texture = new RenderTexture(Width, Height);
        byte[] picture = [];
        texture.Read(pixels => picture = pixels);
        var eye = Scene.Current.Add("eye");
        eye.Euler = new Vector3(0, 180, 0);
        eye.Add<Camera>(camera => (camera.IsMirrored, camera.Target) = (true, texture));
        m_Host.Step();
        m_Host.Draw();
        // Things on the right of the viewer are on the right of the mirror.
        Assert.Equal("red", ColorAt(picture, 0.8f, 0.5f));
        Assert.Equal("green", ColorAt(picture, 0.5f, 0.2f));
    }

    [Fact]
    public void A_cut_out_picture_keeps_nothing_clear_and_colors_full()
    {
        PutSigns(z: 5);
        var texture = new RenderTexture(Width, Height, samples: 4);
        byte[] picture = [];
        texture.Read(pixels => picture = pixels);
        Scene.Current.Add("eye").Add<Camera>(camera =>
            (camera.Target, camera.Clear, camera.ClearColor) = (texture, ClearMode.Color, Vector4.Zero));
        m_Host.Step();
        m_Host.Draw();
        Assert.Equal(0, picture[Index(0.2f, 0.5f) + 3]);
        Assert.Equal(255, picture[Index(0.8f, 0.5f) + 3]);
    }

    [Fact]
    public void A_portrait_is_taken_while_nothing_moves_in_the_room()
    {
        Scene.Current.Add("room").Add<RoomLight>();
        Scene.Current.Add("eye").Add<Camera>();
        var isAtRest = false;
        for (var i = 0; i < 60 && !isAtRest; i++)
        {
            m_Host.Step();
            isAtRest = !m_Host.Draw();
        }

        Assert.True(isAtRest);
        var isTaken = false;
        var studio = Scene.Current.Add("studio");
        studio.Position = new Vector3(0, 50, 0);
        studio.Add<Camera>(camera => camera.Target = new RenderTexture(Width, Height)).Drawn += () => isTaken = true;
        for (var i = 0; i < 60 && !isTaken; i++)
        {
            m_Host.Step();
            m_Host.Draw();
        }

        Assert.True(isTaken);
    }

    [Fact]
    public void The_last_picture_stays_until_a_new_scene_has_had_its_first_frame()
    {
        SceneLoader.Register("next", scene => scene.Add("eye").Add<Camera>());
        m_Host.Step();
        Assert.True(m_Host.Draw());
        SceneLoader.Load("next");
        m_Host.Step();
        Assert.Equal("next", Scene.Current.Name);
        Assert.False(m_Host.Draw());
        m_Host.Step();
        Assert.True(m_Host.Draw());
    }

    [Fact]
    public void The_window_that_opens_before_a_new_scene_is_whole_in_the_last_picture()
    {
        SceneLoader.Register("next", scene => scene.Add("eye").Add<Camera>());
        var window = new Image { Anchor = Anchor.Fill, CatchesPointers = true, Color = new Color(255, 0, 0), Shown = false };
        Scene.Current.Add(new Canvas { Children = [window] }.Object);
        m_Host.Step();
        m_Host.Draw();
        var last = "";
        Screen.Photograph((_, _, picture) => last = ColorAt(picture, 0.5f, 0.5f));
        window.Shown = true;
        SceneLoader.Load("next");
        m_Host.Step();
        Assert.Equal("red", last);
    }

    [Fact]
    public void Neither_the_end_of_a_fade_between_scenes_nor_the_next_window_has_to_build_a_shader()
    {
        SceneLoader.Register("next", scene => scene.Add("eye").Add<Camera>());
        m_Host.Step();
        m_Host.Draw();
        SceneLoader.Load("next");
        m_Host.Step(3);
        m_Host.Draw();
        var before = m_Host.ShadersBuilt;
        m_Host.Step(30);
        m_Host.Draw();
        Scene.Current.Add(new Canvas { Children = [new Image { Anchor = Anchor.Fill, CatchesPointers = true }] }.Object);
        m_Host.Step(3);
        m_Host.Draw();
        Assert.Equal(before, m_Host.ShadersBuilt);
    }

    [Fact]
    public void Later_cameras_draw_over_earlier_ones_and_see_only_their_layers()
    {
        PutSigns(z: 5);
        var near = Put("near", new Vector3(3, 0, 8), m_Blue);
        near.Layer = 16;
        Scene.Current.Add("world").Add<Camera>(camera => camera.Layers = ~(1u << 16));
        Scene.Current.Add("hands").Add<Camera>(camera =>
            (camera.Order, camera.Clear, camera.Layers) = (1, ClearMode.Depth, 1u << 16));
        m_Host.Step();
        Assert.Equal("blue", ColorAt(m_Host.Photograph(), 0.72f, 0.5f));
    }

    /// <summary>Red to the right of the world, green above.</summary>
    private static void PutSigns(float z)
    {
        Put("right", new Vector3(3, 0, z), m_Red);
        Put("above", new Vector3(0, 2, z), m_Green);
    }

    private static SceneObject Put(string name, Vector3 position, Vector4 color)
    {
        var place = Scene.Current.Add(name);
        place.Position = position;
        place.Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = Plate();
            renderer.Materials = [new Material(name, "Unlit") { TwoSided = true }.Set("Color", color).Switch("NOFOG")];
        });
        return place;
    }

    private static Mesh Plate() => new()
    {
        Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        Indices = [0, 1, 2, 0, 2, 3],
        Parts = [new MeshPart(0, 6)],
    };

    private static int Index(float across, float down) => ((int)(down * Height) * Width + (int)(across * Width)) * 4;

    private static string ColorAt(byte[] picture, float across, float down)
    {
        var i = Index(across, down);
        var (red, green, blue) = (picture[i], picture[i + 1], picture[i + 2]);
        if (red > 2 * Math.Max(green, blue)) return "red";
        if (green > 2 * Math.Max(red, blue)) return "green";
        return blue > 2 * Math.Max(red, green) ? "blue" : "other";
    }
}
