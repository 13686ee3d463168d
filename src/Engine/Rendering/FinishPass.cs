using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Turns the light of a picture into the colors of a screen: bloom, exposure, film curve, tints, soft edges.</summary>
internal sealed class FinishPass(GL gl, ShaderLibrary shaders, ScreenPass pass) : IDisposable
{
    private readonly BloomPass m_Bloom = new(gl, shaders, pass);
    private RenderTarget? m_Colors;

    /// <param name="light">What was drawn.</param>
    /// <param name="target">Makes the place for the result current.</param>
    /// <param name="hasLens">With bloom, vignette and soft edges; pictures for the interface do without.</param>
    public void Run(RenderTarget light, Surroundings air, Action target, bool hasLens)
    {
        gl.Disable(EnableCap.DepthTest);
        var blooms = hasLens && air.Bloom > 0 && PictureQuality.Level >= 2;
        var smooths = hasLens && PictureQuality.Level >= 1;
        var bloom = blooms ? m_Bloom.Spread(light) : 0;
        if (smooths)
        {
            if (m_Colors == null || m_Colors.Width != light.Width || m_Colors.Height != light.Height)
            {
                m_Colors?.Dispose();
                m_Colors = new RenderTarget(gl, light.Width, light.Height, InternalFormat.Rgba8, hasDepth: false);
            }

            m_Colors.Begin();
        }
        else
        {
            target();
        }

        var switches = (blooms, smooths) switch
        {
            (true, true) => "BLOOM SMOOTHED",
            (true, false) => "BLOOM",
            (false, true) => "SMOOTHED",
            _ => "",
        };
        var program = shaders.Screen("finish", switches);
        program.Use();
        program.Set("ShadowTint", new Vector4(air.ShadowTint, air.Saturation));
        program.Set("LightTint", new Vector4(air.LightTint, air.Contrast));
        program.Set("Lens", new Vector4(air.Bloom, hasLens ? 0.9f : 0, 0, 0));
        FrameTextures.Bind(gl, FrameTextures.Picture, light.Color);
        if (blooms) FrameTextures.Bind(gl, FrameTextures.FloorMirror, bloom);
        pass.Draw();
        if (smooths) Smooth(target);
        gl.Enable(EnableCap.DepthTest);
    }

    public void Dispose()
    {
        m_Bloom.Dispose();
        m_Colors?.Dispose();
    }

    private void Smooth(Action target)
    {
        target();
        var program = shaders.Screen("smooth");
        program.Use();
        program.Set("Texel", new Vector2(1f / m_Colors!.Width, 1f / m_Colors.Height));
        FrameTextures.Bind(gl, FrameTextures.Picture, m_Colors.Color);
        pass.Draw();
    }
}
