using Duneshift.Engine.Hosting;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// The finished scene while nothing in it moves: the mean of many pictures, each shifted by parts of a pixel, which gives it
/// perfect edges. It is kept, so that the interface can change over it without the scene being drawn again.
/// </summary>
internal sealed class RestingPicture(GL gl) : IDisposable
{
    /// <summary>Pictures that become one.</summary>
    public const int Samples = 16;

    private RenderTarget? m_Sum;

    /// <summary>
    /// The same in the window's own colors and from its top row down, as windows are kept: then nothing has to be worked out
    /// to show it, only copied.
    /// </summary>
    private RenderTarget? m_Shown;

    /// <summary>With the interface over it, as the window shows it.</summary>
    private RenderTarget? m_Window;

    /// <summary>By how many pixels a picture is shifted; together they cover a pixel evenly.</summary>
    public static Vector2 Shift(int sample) => new(Spread(sample + 1, 2) - 0.5f, Spread(sample + 1, 3) - 0.5f);

    /// <summary>Has the next pass over a part of the picture count by the given share, and what was there before by the rest.</summary>
    public void Begin(float share, in PixelArea part)
    {
        if (!RenderTarget.Fits(m_Sum, Screen.Width, Screen.Height))
        {
            Dispose();
            m_Sum = new RenderTarget(gl, Screen.Width, Screen.Height, InternalFormat.Rgba16f, hasDepth: false);
            m_Shown = new RenderTarget(gl, Screen.Width, Screen.Height, InternalFormat.Rgba, hasDepth: false);
            m_Window = new RenderTarget(gl, Screen.Width, Screen.Height, InternalFormat.Rgba, hasDepth: false);
        }

        m_Sum.Begin();
        part.Limit(gl);
        if (share >= 1) return;
        gl.Enable(EnableCap.Blend);
        gl.BlendColor(0, 0, 0, share);
        gl.BlendFunc(BlendingFactor.ConstantAlpha, BlendingFactor.OneMinusConstantAlpha);
    }

    /// <summary>Takes over what has gathered in that part.</summary>
    public void End(in PixelArea part)
    {
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.ScissorTest);
        m_Sum!.TurnInto(m_Shown, part);
    }

    /// <summary>Lays the picture into the window.</summary>
    public void Show() => m_Shown!.TurnInto(null, PixelArea.Window);

    /// <summary>Has the interface drawn anew over the picture, from the top row down.</summary>
    /// <returns>The picture without it.</returns>
    public uint BeginInterface()
    {
        m_Window!.Begin();
        return m_Shown!.Color;
    }

    /// <summary>Lays the picture into the window with the interface that was drawn over it.</summary>
    public void ShowWithInterface() => m_Window!.TurnInto(null, PixelArea.Window);

    public void Dispose()
    {
        m_Sum?.Dispose();
        m_Shown?.Dispose();
        m_Window?.Dispose();
        (m_Sum, m_Shown, m_Window) = (null, null, null);
    }

    /// <summary>Digits of a number mirrored at the point: each next one falls into the largest gap.</summary>
    private static float Spread(int number, int digits)
    {
        var (sum, share) = (0f, 1f);
        for (; number > 0; number /= digits)
        {
            share /= digits;
            sum += number % digits * share;
        }

        return sum;
    }
}
