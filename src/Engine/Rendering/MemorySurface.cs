using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Lets Skia draw the interface into memory and sends what has changed. Without a graphics card, this is faster than drawing through
/// OpenGL, whose driver would also have to build a shader for each kind of shape.
/// </summary>
internal sealed unsafe class MemorySurface(GL gl) : IInterfaceSurface
{
    private RenderTarget? m_Shown;
    private SKSurface? m_Surface;
    private SKPixmap? m_Pixels;

    public uint Texture => m_Shown!.Color;

    public void Resize()
    {
        Dispose();
        m_Shown = new RenderTarget(gl, Screen.Width, Screen.Height, InternalFormat.Rgba, hasDepth: false);
        m_Surface = SKSurface.Create(new SKImageInfo(m_Shown.Width, m_Shown.Height, PictureMaker.Format));
        m_Pixels = m_Surface.PeekPixels();
    }

    public void Redraw(List<Area> areas)
    {
        foreach (var area in areas) StagePainter.Draw(m_Surface!.Canvas, area, Canvas.PixelsPerUnit);
        FrameTextures.Bind(gl, FrameTextures.Picture, Texture);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, m_Pixels!.Width);
        foreach (var area in areas)
        {
            var (left, top, width, height) = PixelArea.Of(area);
            var first = (byte*)m_Pixels.GetPixels() + top * m_Pixels.RowBytes + left * m_Pixels.BytesPerPixel;
            gl.TexSubImage2D(
                TextureTarget.Texture2D, 0, left, top, (uint)width, (uint)height, PixelFormat.Bgra, PixelType.UnsignedByte, first);
        }

        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }

    /// <summary>In memory, Skia needs no shaders.</summary>
    public void Rehearse(bool isAll) { }

    public void Dispose()
    {
        m_Pixels?.Dispose();
        m_Surface?.Dispose();
        m_Shown?.Dispose();
    }
}
