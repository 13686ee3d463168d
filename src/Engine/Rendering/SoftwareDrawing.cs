using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Detects whether the processor does the work of a graphics card, and handles what is different then.</summary>
internal static class SoftwareDrawing
{
    /// <summary>
    /// More lists of commands than a picture takes, but fewer than the driver's 64. Once it has used all of those, it waits for the
    /// first one before each new list, which makes every later picture a third slower.
    /// </summary>
    private const int Lists = 48;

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

    /// <summary>
    /// Makes the driver free deleted textures. It keeps all that a list of commands has drawn with until it needs that list again,
    /// which may take a whole race. So this fills every list with next to nothing.
    /// </summary>
    public static void FreeDeleted(GL gl)
    {
        using var pixel = new RenderTarget(gl, 1, 1, InternalFormat.Rgba8, hasDepth: false);
        pixel.Begin();
        for (var i = 0; i < Lists; i++)
        {
            gl.Clear(ClearBufferMask.ColorBufferBit);
            gl.Flush();
        }
    }
}
