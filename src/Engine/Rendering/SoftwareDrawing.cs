using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Tells when the processor does the work of a graphics card, which weighs some things otherwise.</summary>
internal static class SoftwareDrawing
{
    private static readonly string[] m_Drivers = ["llvmpipe", "software", "swiftshader"];

    /// <summary>Blending between two sizes of a picture doubles the cost of each look at it.</summary>
    public static GLEnum Shrunk(GL gl) => IsUsed(gl) ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear;

    public static bool IsUsed(GL gl)
    {
        var renderer = gl.GetStringS(StringName.Renderer);
        return m_Drivers.Any(driver => renderer.Contains(driver, StringComparison.OrdinalIgnoreCase));
    }
}
