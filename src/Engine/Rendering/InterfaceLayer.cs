using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Duneshift.Engine.Rendering;

/// <summary>Keeps the interface as a texture, redraws only what has changed, and draws it over the frame.</summary>
internal sealed class InterfaceLayer : IDisposable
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
    private readonly ShaderLibrary m_Shaders;
    private readonly ScreenPass m_Pass;
    private readonly GRContext m_Context;
    private readonly List<Area> m_Changed = [];
    private ShapeRehearsal? m_Rehearsal = new();
    private RenderTarget? m_Target;

    /// <summary>
    /// A copy of the interface, from which it is shown. Without a graphics card, reading a texture that was drawn into would wait until
    /// everything before is drawn, in every picture.
    /// </summary>
    private RenderTarget? m_Shown;
    private SKSurface? m_Surface;

    public InterfaceLayer(GL gl, TextureStore textures, ShaderLibrary shaders, ScreenPass pass, Func<string, nint> functionAddress)
    {
        (m_Gl, m_Textures, m_Shaders, m_Pass) = (gl, textures, shaders, pass);
        // Only offer functions of OpenGL: if Skia finds others, it assumes another kind of driver and crashes.
        using var functions = GRGlInterface.Create(
            name => name.StartsWith("gl", StringComparison.Ordinal) ? InterfaceShaders.Find(gl, name, functionAddress) : 0);
        var options = new GRContextOptions
        {
            GlyphCacheTextureMaximumBytes = LettersKept,
            // Skia would draw slanted shapes into a smooth picture first. Without a graphics card, each use of that waits until
            // everything before it is drawn.
            AvoidStencilBuffers = SoftwareDrawing.IsUsed(gl),
        };
        m_Context = GRContext.CreateGl(functions, options) ?? throw new HostException("The graphics driver can't draw the interface.");
        Interface.Painter.LivePictures = PictureOf;
    }

    /// <summary>How much of the window has changed since it was last drawn, from 0 to 1.</summary>
    public float ChangedShare
    {
        get
        {
            var changed = 0f;
            foreach (var area in Stage.Damage.Areas) changed += area.Width * area.Height;
            return Math.Min(1, changed * Canvas.PixelsPerUnit / (Canvas.UnitsAcross * Screen.Height));
        }
    }

    /// <summary>Redraws what has changed, without showing it yet.</summary>
    public void Update()
    {
        if (!RenderTarget.Fits(m_Target, Screen.Width, Screen.Height)) Resize();
        if (Stage.Damage.Areas.Count > 0) DrawChanges();
    }

    public void Draw()
    {
        Update();
        LayOver();
    }

    /// <summary>Redraws only what has changed, over the picture of a resting scene.</summary>
    /// <param name="sceneChange">The part in which the scene has changed.</param>
    public void Draw(RestingPicture scene, in Area sceneChange)
    {
        m_Changed.Clear();
        m_Changed.AddRange(Stage.Damage.Areas);
        if (!sceneChange.IsEmpty) m_Changed.Add(sceneChange);
        if (Stage.Damage.Areas.Count > 0) DrawChanges();
        var picture = scene.BeginInterface();
        BeginLaying();
        foreach (var area in m_Changed)
        {
            PixelsOf(area).Limit(m_Gl);
            m_Gl.Disable(EnableCap.Blend);
            FrameTextures.Bind(m_Gl, FrameTextures.Picture, picture);
            m_Pass.Draw();
            m_Gl.Enable(EnableCap.Blend);
            FrameTextures.Bind(m_Gl, FrameTextures.Picture, m_Shown!.Color);
            m_Pass.Draw();
        }

        EndLaying();
    }

    /// <summary>
    /// Makes Skia build shaders that it will need: all of them, or only one if the player may be about to do something.
    /// </summary>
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
        m_Shown?.Dispose();
        m_Context.Dispose();
    }

    private void Resize()
    {
        m_Surface?.Dispose();
        m_Target?.Dispose();
        m_Shown?.Dispose();
        m_Target = NewTarget(Screen.Width, Screen.Height);
        m_Shown = NewTarget(Screen.Width, Screen.Height);
        m_Surface = SurfaceOf(m_Target);
        Stage.Damage.Clear();
        Stage.Damage.Add(new Area(0, 0, Canvas.UnitsAcross, Screen.Height / Canvas.PixelsPerUnit));
    }

    private RenderTarget NewTarget(int width, int height) => new(m_Gl, width, height, InternalFormat.Rgba, hasDepth: false);

    /// <summary>Lets Skia draw into a texture.</summary>
    private SKSurface SurfaceOf(RenderTarget target)
    {
        m_Context.ResetContext();
        using var texture = new GRBackendTexture(target.Width, target.Height, false, InfoOf(target.Color));
        return SKSurface.Create(m_Context, texture, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888)
            ?? throw new HostException("The graphics driver can't draw the interface.");
    }

    private void DrawChanges()
    {
        m_Context.ResetContext();
        foreach (var area in Stage.Damage.Areas) StagePainter.Draw(m_Surface!.Canvas, area, Canvas.PixelsPerUnit);
        m_Surface!.Flush();
        m_Context.Flush();
        m_Context.PurgeUnusedResources(MillisecondsKept);
        m_Gl.Disable(EnableCap.ScissorTest);
        foreach (var area in Stage.Damage.Areas) m_Target!.CopyInto(m_Shown!, PixelsOf(area));
        Stage.Damage.Clear();
        CleanUp();
    }

    /// <summary>Resets the part of Skia's state that the renderer doesn't set itself in each frame.</summary>
    private void CleanUp()
    {
        m_Gl.BindSampler(FrameTextures.Picture, 0);
        m_Gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        m_Gl.ColorMask(true, true, true, true);
        m_Gl.Disable(EnableCap.StencilTest);
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        m_Gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
    }

    private void LayOver()
    {
        BeginLaying("TOP_FIRST");
        FrameTextures.Bind(m_Gl, FrameTextures.Picture, m_Shown!.Color);
        m_Pass.Draw();
        EndLaying();
    }

    private void BeginLaying(string switches = "")
    {
        m_Shaders.Screen("copy", switches).Use();
        m_Gl.Disable(EnableCap.DepthTest);
        m_Gl.Enable(EnableCap.Blend);
        m_Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    private void EndLaying()
    {
        m_Gl.Disable(EnableCap.ScissorTest);
        m_Gl.Disable(EnableCap.Blend);
        m_Gl.Enable(EnableCap.DepthTest);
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

    /// <summary>An area in the interface's texture, whose first row is the top one.</summary>
    private static PixelArea PixelsOf(in Area area)
    {
        var scale = Canvas.PixelsPerUnit;
        var (left, right) = (Math.Max(0, (int)MathF.Floor(area.X * scale)), Math.Min(Screen.Width, (int)MathF.Ceiling(area.Right * scale)));
        var (top, bottom) = (Math.Max(0, (int)MathF.Floor(area.Y * scale)), Math.Min(Screen.Height, (int)MathF.Ceiling(area.Bottom * scale)));
        return new PixelArea(left, top, Math.Max(0, right - left), Math.Max(0, bottom - top));
    }

    private static GRGlTextureInfo InfoOf(uint texture) => new((uint)GLEnum.Texture2D, texture, (uint)GLEnum.Rgba8);
}
