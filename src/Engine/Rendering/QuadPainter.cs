using Duneshift.Engine.Hosting;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Lays pictures over the finished frame, such as the interface's.</summary>
internal sealed class QuadPainter(GL gl, ShaderLibrary shaders)
{
    private readonly uint m_Nothing = gl.GenVertexArray();

    /// <summary>
    /// Draws a texture whose colors are multiplied by their alpha and whose first row is its top one. The edges are
    /// window pixels from the top left.
    /// </summary>
    public void Draw(uint texture, float left, float top, float right, float bottom, float alpha = 1)
    {
        var program = shaders.Quad;
        program.Use();
        program.Set("Edges", new Vector4(
            left / Screen.Width * 2 - 1, 1 - bottom / Screen.Height * 2, right / Screen.Width * 2 - 1, 1 - top / Screen.Height * 2));
        program.Set("Alpha", alpha);
        gl.ActiveTexture(TextureUnit.Texture0 + FrameTextures.Picture);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.BindVertexArray(m_Nothing);
        gl.DrawArrays(PrimitiveType.TriangleStrip, 0, 4);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
    }
}
