using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

internal static class PixelReader
{
    /// <summary>Reads the current picture: red, green, blue and alpha, in the order of its rows.</summary>
    public static byte[] Read(GL gl, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        gl.PixelStore(PixelStoreParameter.PackAlignment, 4);
        gl.ReadPixels<byte>(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return pixels;
    }

    /// <summary>Reads the window, and flips it because its first row is the bottom one.</summary>
    public static byte[] ReadWindow(GL gl, int width, int height)
    {
        var upsideDown = Read(gl, width, height);
        var pixels = new byte[upsideDown.Length];
        var row = width * 4;
        for (var y = 0; y < height; y++) upsideDown.AsSpan((height - 1 - y) * row, row).CopyTo(pixels.AsSpan(y * row));
        return pixels;
    }
}
