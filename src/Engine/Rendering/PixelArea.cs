using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>An area of the window in whole pixels, from its lower left corner.</summary>
internal readonly record struct PixelArea(int Left, int Bottom, int Width, int Height)
{
    public static PixelArea Window => new(0, 0, Screen.Width, Screen.Height);

    /// <param name="part">Left, lower, right and upper edge from -1 to 1.</param>
    public static PixelArea Of(Vector4 part)
    {
        var edges = (part + Vector4.One) / 2 * new Vector4(Screen.Width, Screen.Height, Screen.Width, Screen.Height);
        var (left, bottom) = ((int)edges.X, (int)edges.Y);
        return new PixelArea(left, bottom, (int)MathF.Ceiling(edges.Z) - left, (int)MathF.Ceiling(edges.W) - bottom);
    }

    /// <summary>An area of the interface within its texture, whose first row is the top one.</summary>
    public static PixelArea Of(in Area area)
    {
        var scale = Canvas.PixelsPerUnit;
        var (left, right) = (Math.Max(0, (int)MathF.Floor(area.X * scale)), Math.Min(Screen.Width, (int)MathF.Ceiling(area.Right * scale)));
        var (top, bottom) = (Math.Max(0, (int)MathF.Floor(area.Y * scale)), Math.Min(Screen.Height, (int)MathF.Ceiling(area.Bottom * scale)));
        return new PixelArea(left, top, Math.Max(0, right - left), Math.Max(0, bottom - top));
    }

    public PixelArea Grow(int by) => new(Left - by, Bottom - by, Width + 2 * by, Height + 2 * by);

    /// <summary>Clips everything that is drawn afterwards to this area.</summary>
    public void Limit(GL gl)
    {
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(Left, Bottom, (uint)Width, (uint)Height);
    }
}
