using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// A painted panorama of the sky, with the highest resolution at the horizon. It is painted in vertical strips: all at once for a
/// new scene, or one per frame while another sky is still in use.
/// </summary>
internal sealed class SkyPicture(GL gl, ShaderLibrary shaders, ScreenPass pass)
{
    private const int Width = 4096;
    private const int Height = 672;

    /// <summary>The row of the horizon. The shaders use the same value as a share of the height.</summary>
    private const int Horizon = 160;

    /// <summary>Hills and towers are between these rows.</summary>
    private const int SkylineBottom = Horizon - 24;

    private const int SkylineTop = Horizon + 216;

    /// <summary>Clouds are painted at half the size.</summary>
    private const int CloudWidth = Width / 2;

    private const int CloudHeight = Height / 2;

    /// <summary>The clouds and the whole sky are painted in this many strips each.</summary>
    public const int Strips = 32;

    private readonly RenderTarget m_Whole = New(gl, Width, Height);

    /// <summary>Only exists while the sky is being painted.</summary>
    private RenderTarget? m_Clouds;

    private int m_Step;

    /// <summary>What it shows or will show.</summary>
    public SkyLook Look { get; private set; }

    public bool IsFinished => m_Step == 2 * Strips;

    /// <summary>How much of it is painted, from 0 to 1.</summary>
    public float Progress => m_Step / (2f * Strips);

    public uint Texture => m_Whole.Color;

    public bool Shows(SkyLook look) => IsFinished && Look == look;

    public void Begin(SkyLook look) => (Look, m_Step) = (look, 0);

    /// <summary>Paints the next strip: first all those of the clouds, then those of the whole sky.</summary>
    public void PaintStrip()
    {
        if (m_Step < Strips) PaintClouds(m_Step * CloudWidth / Strips, CloudWidth / Strips);
        else PaintWhole((m_Step - Strips) * Width / Strips, Width / Strips);
        m_Step++;
        if (IsFinished) DropClouds();
    }

    public void PaintAll(SkyLook look)
    {
        Begin(look);
        PaintClouds(0, CloudWidth);
        PaintWhole(0, Width);
        m_Step = 2 * Strips;
        DropClouds();
    }

    private static RenderTarget New(GL gl, int width, int height) =>
        new(gl, width, height, InternalFormat.R11fG11fB10f, hasDepth: false) { RepeatsAcross = true };

    private void DropClouds()
    {
        m_Clouds?.Dispose();
        m_Clouds = null;
    }

    private void PaintClouds(int left, int width)
    {
        m_Clouds ??= New(gl, CloudWidth, CloudHeight);
        m_Clouds.Begin();
        Paint("paintclouds", Look.Edge.Y != 0 ? "BELOW SEA" : "BELOW", left, 0, width, Horizon / 2);
        Paint("paintclouds", "", left, Horizon / 2, width, (Height - Horizon) / 2);
    }

    private void PaintWhole(int left, int width)
    {
        FrameTextures.Bind(gl, FrameTextures.Picture, m_Clouds!.Color);
        m_Whole.Begin();
        // At night the shader always includes stars, even under clouds, because the weather may change.
        var stars = Look.Clouds.Z > 0 || Look.Edge.Z >= 1 ? "STARS" : "";
        Paint("paintsky", "BELOW", left, 0, width, SkylineBottom);
        Paint("paintsky", $"SKYLINE={(int)Look.Edge.X} {stars}", left, SkylineBottom, width, SkylineTop - SkylineBottom);
        Paint("paintsky", stars, left, SkylineTop, width, Height - SkylineTop);
    }

    private void Paint(string step, string switches, int left, int bottom, int width, int height)
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(left, bottom, (uint)width, (uint)height);
        var program = shaders.Screen(step, switches);
        program.Use();
        Look.Describe(program);
        pass.Draw();
        gl.Disable(EnableCap.ScissorTest);
        gl.Enable(EnableCap.DepthTest);
    }
}
