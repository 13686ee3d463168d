using Duneshift.Engine.Hosting;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// The finished picture of a scene in which nothing moves. It is the average of many pictures, each shifted by a fraction of a
/// pixel, which makes the edges perfectly smooth. It is kept so that the interface can change without redrawing the scene.
/// </summary>
internal sealed class RestingPicture(GL gl) : IDisposable
{
    /// <summary>The number of pictures that are averaged.</summary>
    public const int Samples = 16;

    private RenderTarget? m_Sum;

    /// <summary>A copy in the window's pixel format and row order, so that it only has to be copied to be shown.</summary>
    private RenderTarget? m_Shown;

    /// <summary>With the interface drawn over it, as shown in the window.</summary>
    private RenderTarget? m_Window;

    /// <summary>False if the window has another size than when the picture was made.</summary>
    public bool FitsWindow => RenderTarget.Fits(m_Shown, Screen.Width, Screen.Height);

    /// <summary>The shift of a picture in pixels. All shifts together cover a pixel evenly.</summary>
    public static Vector2 Shift(int sample) => new(Spread(sample + 1, 2) - 0.5f, Spread(sample + 1, 3) - 0.5f);

    /// <summary>Blends the next pass over a part of the picture with the given weight into what is there.</summary>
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

    /// <summary>Takes over the new content of that part.</summary>
    public void End(in PixelArea part)
    {
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.ScissorTest);
        m_Sum!.TurnInto(m_Shown, part);
    }

    /// <summary>Copies the picture into the window.</summary>
    public void Show() => m_Shown!.TurnInto(null, PixelArea.Window);

    /// <summary>Starts drawing the interface over the picture, with the top row first.</summary>
    /// <returns>The texture of the picture without the interface.</returns>
    public uint BeginInterface()
    {
        m_Window!.Begin();
        return m_Shown!.Color;
    }

    /// <summary>Copies the picture with the interface into the window.</summary>
    public void ShowWithInterface() => m_Window!.TurnInto(null, PixelArea.Window);

    public void Dispose()
    {
        m_Sum?.Dispose();
        m_Shown?.Dispose();
        m_Window?.Dispose();
        (m_Sum, m_Shown, m_Window) = (null, null, null);
    }

    /// <summary>A Halton sequence: each new number falls into the largest remaining gap.</summary>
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
