using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Duneshift.Engine.Rendering;

/// <summary>Lets Skia draw the interface on the graphics card.</summary>
internal sealed class CardSurface : IInterfaceSurface
{
    /// <summary>Skia frees the pictures of panels that weren't used for this long.</summary>
    private const int MillisecondsKept = 5000;

    /// <summary>
    /// Bytes on the graphics card for cached letters. They must fit into one texture: for each further one, Skia would rebuild its
    /// text shaders.
    /// </summary>
    private const int LettersKept = 1 << 22;

    private readonly GL m_Gl;
    private readonly TextureStore m_Textures;
    private readonly GRContext m_Context;
    private ShapeRehearsal? m_Rehearsal = new();
    private RenderTarget? m_Target;
    private SKSurface? m_Surface;

    public CardSurface(GL gl, TextureStore textures, Func<string, nint> functionAddress)
    {
        (m_Gl, m_Textures) = (gl, textures);
        // Only offer functions of OpenGL: if Skia finds others, it assumes another kind of driver and crashes.
        using var functions = GRGlInterface.Create(
            name => name.StartsWith("gl", StringComparison.Ordinal) ? InterfaceShaders.Find(gl, name, functionAddress) : 0);
        m_Context = GRContext.CreateGl(functions, new GRContextOptions { GlyphCacheTextureMaximumBytes = LettersKept })
            ?? throw new HostException("The graphics driver can't draw the interface.");
        Interface.Painter.LivePictures = PictureOf;
    }

    public uint Texture => m_Target!.Color;

    public void Resize()
    {
        m_Surface?.Dispose();
        m_Target?.Dispose();
        m_Target = NewTarget(Screen.Width, Screen.Height);
        m_Surface = SurfaceOf(m_Target);
    }

    public void Redraw(List<Area> areas)
    {
        m_Context.ResetContext();
        foreach (var area in areas) StagePainter.Draw(m_Surface!.Canvas, area, Canvas.PixelsPerUnit);
        m_Surface!.Flush();
        m_Context.Flush();
        m_Context.PurgeUnusedResources(MillisecondsKept);
        CleanUp();
    }

    /// <summary>Makes Skia build its shaders.</summary>
    public void Rehearse(bool isAll)
    {
        if (m_Rehearsal == null) return;
        var size = ShapeRehearsal.SizeOf(Canvas.PixelsPerUnit);
        using var target = NewTarget(size.Width, size.Height);
        using var surface = SurfaceOf(target);
        do
            m_Rehearsal.DrawNext(surface, Canvas.PixelsPerUnit);
        while (isAll && !m_Rehearsal.IsDone);
        if (m_Rehearsal.IsDone) m_Rehearsal = null;
        m_Context.Flush();
        CleanUp();
    }

    public void Dispose()
    {
        Interface.Painter.LivePictures = null;
        m_Surface?.Dispose();
        m_Target?.Dispose();
        m_Context.Dispose();
    }

    private RenderTarget NewTarget(int width, int height) => new(m_Gl, width, height, InternalFormat.Rgba8, hasDepth: false);

    /// <summary>Lets Skia draw into a texture.</summary>
    private SKSurface SurfaceOf(RenderTarget target)
    {
        m_Context.ResetContext();
        using var texture = new GRBackendTexture(target.Width, target.Height, false, InfoOf(target.Color));
        return SKSurface.Create(m_Context, texture, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888)
            ?? throw new HostException("The graphics driver can't draw the interface.");
    }

    /// <summary>Resets the part of Skia's state that the renderer doesn't set itself in each frame.</summary>
    private void CleanUp()
    {
        m_Gl.BindSampler(FrameTextures.Picture, 0);
        m_Gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        m_Gl.ColorMask(true, true, true, true);
        m_Gl.Disable(EnableCap.StencilTest);
        m_Gl.Disable(EnableCap.ScissorTest);
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        m_Gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
    }

    /// <summary>
    /// Shows a camera's texture in the interface without copying it. It needs mipmaps: without them, Skia would copy it in every
    /// picture to create them.
    /// </summary>
    private SKImage? PictureOf(RenderTexture texture)
    {
        if (!texture.HasPicture) return null;
        var target = m_Textures.TargetOf(texture);
        using var backend = new GRBackendTexture(target.Width, target.Height, mipmapped: true, InfoOf(target.Color));
        return SKImage.FromTexture(m_Context, backend, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888, SKAlphaType.Unpremul);
    }

    private static GRGlTextureInfo InfoOf(uint texture) => new((uint)GLEnum.Texture2D, texture, (uint)GLEnum.Rgba8);
}
