using Duneshift.Engine.Hosting;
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

    public PixelArea Grow(int by) => new(Left - by, Bottom - by, Width + 2 * by, Height + 2 * by);

    /// <summary>Clips everything that is drawn afterwards to this area.</summary>
    public void Limit(GL gl)
    {
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(Left, Bottom, (uint)Width, (uint)Height);
    }
}
