using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Detects whether the processor does the work of a graphics card. Some choices are then different.</summary>
internal static class SoftwareDrawing
{
    private static readonly string[] m_Drivers = ["llvmpipe", "software", "swiftshader"];

    /// <summary>
    /// Without a graphics card, don't blend between two mipmaps: that would double the cost of each texture lookup.
    /// </summary>
    public static GLEnum Shrunk(GL gl) => IsUsed(gl) ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear;

    public static bool IsUsed(GL gl)
    {
        var renderer = gl.GetStringS(StringName.Renderer);
        return m_Drivers.Any(driver => renderer.Contains(driver, StringComparison.OrdinalIgnoreCase));
    }
}
