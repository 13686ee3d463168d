using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Converts the linear light of a picture into screen colors, with bloom, exposure, film curve and tints, and smooths the edges.
/// </summary>
internal sealed class FinishPass(GL gl, ShaderLibrary shaders, TextureStore textures, ScreenPass pass) : IDisposable
{
    private readonly BloomPass m_Bloom = new(gl, shaders, pass);
    private RenderTarget? m_Colors;

    /// <summary>Draws the finished scene into the window, darkened by <see cref="Backdrop.Strength"/>.</summary>
    /// <param name="pane"><see cref="BrokenPane.Shards"/>, or null.</param>
    public void Show(RenderTarget light, Surroundings air, Vector4 backdrop, Texture? pane = null)
    {
        var isSmooth = PictureQuality.Level > PictureQuality.Lowest;
        Develop(light, air, isPart: false, isSmooth ? null : backdrop, pane);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
        if (isSmooth) Smooth(backdrop);
        else Stretch();
    }

    /// <summary>
    /// Adds the finished scene to the picture of a resting room. Many pictures together have smooth edges, so only a redrawn part
    /// needs smoothing.
    /// </summary>
    /// <param name="share">The weight of the new picture.</param>
    /// <param name="part">The part that was redrawn, or null for all.</param>
    public void Gather(RenderTarget light, Surroundings air, Vector4 backdrop, RestingPicture rest, float share, PixelArea? part)
    {
        var area = part ?? PixelArea.Window;
        Develop(light, air, part != null, part != null ? null : backdrop);
        rest.Begin(share, area);
        if (part != null) Smooth(backdrop);
        else Stretch();
        rest.End(area);
    }

    /// <summary>Finishes a picture for the interface, with a transparent background.</summary>
    public void CutOut(RenderTarget light, Surroundings air, RenderTarget result)
    {
        gl.Disable(EnableCap.DepthTest);
        result.Begin();
        Develop(light, air, "CUTOUT", default);
        gl.Enable(EnableCap.DepthTest);
    }

    public void Dispose()
    {
        m_Bloom.Dispose();
        m_Colors?.Dispose();
    }

    /// <param name="backdrop">Set if no smoothing pass follows, which would otherwise darken the picture.</param>
    private void Develop(RenderTarget light, Surroundings air, bool isPart, Vector4? backdrop, Texture? pane = null)
    {
        gl.Disable(EnableCap.DepthTest);
        var blooms = air.Bloom > 0 && PictureQuality.Level >= 2;
        // A part's glow comes from the whole picture: an old one would stay where somebody stood before.
        if (isPart) gl.Disable(EnableCap.ScissorTest);
        if (blooms) m_Bloom.Spread(light);
        if (isPart) gl.Enable(EnableCap.ScissorTest);
        if (blooms) FrameTextures.Bind(gl, FrameTextures.FloorMirror, m_Bloom.Result);
        if (pane != null) textures.Bind(FrameTextures.BlurredFloorMirror, pane);
        if (!RenderTarget.Fits(m_Colors, light.Width, light.Height))
        {
            m_Colors?.Dispose();
            m_Colors = new RenderTarget(gl, light.Width, light.Height, InternalFormat.Rgba, hasDepth: false);
        }

        m_Colors.Begin();
        var switches = (blooms, pane != null, backdrop != null) switch
        {
            (false, false, false) => "",
            (true, false, false) => "BLOOM",
            (false, true, false) => "PANE",
            (true, true, false) => "BLOOM PANE",
            (false, false, true) => "LAST",
            (true, false, true) => "BLOOM LAST",
            (false, true, true) => "PANE LAST",
            (true, true, true) => "BLOOM PANE LAST",
        };
        Develop(light, air, switches, new Vector4(air.Bloom, air.Vignette, BrokenPane.MostBend, 0), backdrop ?? default);
    }

    /// <summary>Draws the finished picture into the current target with smoothed edges.</summary>
    private void Smooth(Vector4 backdrop)
    {
        var program = shaders.Screen("smooth");
        program.Use();
        program.Set("Texel", new Vector2(1f / m_Colors!.Width, 1f / m_Colors.Height));
        Darken(program, backdrop);
        FrameTextures.Bind(gl, FrameTextures.Picture, m_Colors.Color);
        pass.Draw();
        gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>Draws the finished picture into the current target without smoothing.</summary>
    private void Stretch()
    {
        shaders.Screen("copy").Use();
        FrameTextures.Bind(gl, FrameTextures.Picture, m_Colors!.Color);
        pass.Draw();
        gl.Enable(EnableCap.DepthTest);
    }

    private static void Darken(ShaderProgram program, Vector4 backdrop)
    {
        program.Set("Backdrop", backdrop);
        program.Set("Ink", new Vector3(Palette.Ink.R, Palette.Ink.G, Palette.Ink.B) / 255);
    }

    private void Develop(RenderTarget light, Surroundings air, string switches, Vector4 lens, Vector4 backdrop = default)
    {
        var program = shaders.Screen("finish", switches);
        program.Use();
        program.Set("ShadowTint", new Vector4(air.ShadowTint, air.Saturation));
        program.Set("LightTint", new Vector4(air.LightTint, air.Contrast));
        program.Set("Lens", lens);
        Darken(program, backdrop);
        FrameTextures.Bind(gl, FrameTextures.Picture, light.Color);
        pass.Draw();
    }
}
