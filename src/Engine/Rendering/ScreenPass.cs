using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Draws the whole picture with the current shader program.</summary>
internal sealed class ScreenPass(GL gl)
{
    private readonly uint m_Nothing = gl.GenVertexArray();

    public void Draw()
    {
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(m_Nothing);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
