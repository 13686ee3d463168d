/*
 * Spread draws the light into a chain of ever smaller pictures and then blends them from the
 * smallest back to the largest, whose texture is Result. The pictures are made on first use and
 * again when the size no longer fits; until then Result is 0.
 */
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Spreads bright light over its surroundings, by shrinking the picture five times and blending it back up.</summary>
internal sealed class BloomPass(GL gl, ShaderLibrary shaders, ScreenPass pass) : IDisposable
{
    private const int Steps = 5;

    private readonly RenderTarget?[] m_Pictures = new RenderTarget?[Steps];

    /// <summary>The texture with the result.</summary>
    public uint Result => m_Pictures[0]?.Color ?? 0;

    public void Spread(RenderTarget light)
    {
        // Light of 1920 by 1080 gives 480 by 270, then 240 by 135, down to 30 by 16.
        Resize(light.Width / 4, light.Height / 4);
        var shrink = shaders.Screen("shrink");
        shrink.Use();
        var source = light;
        foreach (var picture in m_Pictures)
        {
            picture!.Begin();
            FrameTextures.Bind(gl, FrameTextures.Picture, source.Color);
            shrink.Set("Texel", new Vector2(1f / source.Width, 1f / source.Height));
            // Only the first round reads the light itself.
            shrink.Set("First", source == light ? 1f : 0f);
            pass.Draw();
            source = picture;
        }

        var grow = shaders.Screen("grow");
        grow.Use();
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        // From small to large, since each picture must already contain the smaller ones before it
        // is blended into the next.
        for (var i = Steps - 2; i >= 0; i--)
        {
            var smaller = m_Pictures[i + 1]!;
            m_Pictures[i]!.Begin();
            FrameTextures.Bind(gl, FrameTextures.Picture, smaller.Color);
            grow.Set("Texel", new Vector2(1f / smaller.Width, 1f / smaller.Height));
            pass.Draw();
        }

        gl.Disable(EnableCap.Blend);
    }

    public void Dispose()
    {
        foreach (var picture in m_Pictures) picture?.Dispose();
    }

    private void Resize(int width, int height)
    {
        if (RenderTarget.Fits(m_Pictures[0], width, height)) return;
        // The disposed pictures stay in the array only until the loop replaces them.
        Dispose();
        for (var i = 0; i < Steps; i++)
        {
            m_Pictures[i] = new RenderTarget(gl, width, height, InternalFormat.R11fG11fB10f, hasDepth: false);
            (width, height) = (width / 2, height / 2);
        }
    }
}
