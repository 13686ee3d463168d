using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>Turns the light of a picture into the colors of a screen: bloom, exposure, film curve, tints, soft edges.</summary>
internal sealed class FinishPass(GL gl, ShaderLibrary shaders, TextureStore textures, ScreenPass pass) : IDisposable
{
    private readonly BloomPass m_Bloom = new(gl, shaders, pass);
    private RenderTarget? m_Colors;

    /// <summary>Finishes the scene and stretches it over the window, darkened as <see cref="Backdrop.Strength"/> says.</summary>
    /// <param name="pane"><see cref="BrokenPane.Shards"/>, or none.</param>
    public void Show(RenderTarget light, Surroundings air, Vector4 backdrop, Texture? pane = null)
    {
        var isSmooth = PictureQuality.Level > PictureQuality.Lowest;
        Develop(light, air, isPart: false, isSmooth ? null : backdrop, pane);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
        if (isSmooth) Smooth(backdrop);
        else Stretch();
    }

    /// <summary>Finishes the scene for a picture that gathers many, which smooths the edges of what rests by itself.</summary>
    /// <param name="share">How much the new one counts in it.</param>
    /// <param name="part">Where those stir who were drawn anew; bright places are where they were.</param>
    public void Gather(RenderTarget light, Surroundings air, Vector4 backdrop, RestingPicture rest, float share, PixelArea? part)
    {
        var area = part ?? PixelArea.Window;
        Develop(light, air, part != null, part != null ? null : backdrop);
        rest.Begin(share, area);
        if (part != null) Smooth(backdrop);
        else Stretch();
        rest.End(area);
    }

    /// <summary>Finishes a picture for the interface, which keeps its clear background.</summary>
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

    /// <param name="backdrop">For a picture that needs no smoothing afterwards, which otherwise darkens it.</param>
    private void Develop(RenderTarget light, Surroundings air, bool isPart, Vector4? backdrop, Texture? pane = null)
    {
        gl.Disable(EnableCap.DepthTest);
        var blooms = air.Bloom > 0 && PictureQuality.Level >= 2;
        if (blooms && !isPart) m_Bloom.Spread(light);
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

    /// <summary>Draws the developed picture into the current target, with its edges smoothed.</summary>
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

    /// <summary>Draws the developed picture into the current target as it is.</summary>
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
