using System.Runtime.InteropServices;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Duneshift.Engine.Rendering;

/// <summary>Keeps the interface as a texture, redraws only what has changed, and draws it over the frame.</summary>
internal sealed class InterfaceLayer : IDisposable
{
    /// <summary>
    /// The interface is drawn over the frame in cells of this many canvas units, so that empty ones can be skipped.
    /// </summary>
    private const float CellSize = 60;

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
    private readonly List<bool> m_Cells = [];
    private readonly List<Area> m_Changed = [];
    private ShapeRehearsal? m_Rehearsal = new();
    private RenderTarget? m_Target;
    private SKSurface? m_Surface;

    public InterfaceLayer(GL gl, TextureStore textures, ShaderLibrary shaders, ScreenPass pass, Func<string, nint> functionAddress)
    {
        (m_Gl, m_Textures, m_Shaders, m_Pass) = (gl, textures, shaders, pass);
        // Only offer functions of OpenGL: if Skia finds others, it assumes another kind of driver and crashes.
        using var functions = GRGlInterface.Create(
            name => name.StartsWith("gl", StringComparison.Ordinal) ? InterfaceShaders.Find(name, functionAddress) : 0);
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
        BeginLaying("copy");
        foreach (var area in m_Changed)
        {
            var scale = Canvas.PixelsPerUnit;
            var (left, right) = (Math.Max(0, (int)MathF.Floor(area.X * scale)), Math.Min(Screen.Width, (int)MathF.Ceiling(area.Right * scale)));
            var (top, bottom) = (Math.Max(0, (int)MathF.Floor(area.Y * scale)), Math.Min(Screen.Height, (int)MathF.Ceiling(area.Bottom * scale)));
            if (left >= right || top >= bottom) continue;
            m_Gl.Scissor(left, top, (uint)(right - left), (uint)(bottom - top));
            m_Gl.Disable(EnableCap.Blend);
            FrameTextures.Bind(m_Gl, FrameTextures.Picture, picture);
            m_Pass.Draw();
            m_Gl.Enable(EnableCap.Blend);
            FrameTextures.Bind(m_Gl, FrameTextures.Picture, m_Target!.Color);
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
        m_Context.ResetContext();
        do
            m_Rehearsal.DrawNext(m_Context, Canvas.PixelsPerUnit);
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

    private void Resize()
    {
        m_Surface?.Dispose();
        m_Target?.Dispose();
        m_Target = new RenderTarget(m_Gl, Screen.Width, Screen.Height, InternalFormat.Rgba8, hasDepth: false);
        m_Context.ResetContext();
        using var texture = new GRBackendTexture(m_Target.Width, m_Target.Height, false, InfoOf(m_Target.Color));
        m_Surface = SKSurface.Create(m_Context, texture, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888)
            ?? throw new HostException("The graphics driver can't draw the interface.");
        Stage.Damage.Clear();
        Stage.Damage.Add(new Area(0, 0, Canvas.UnitsAcross, Screen.Height / Canvas.PixelsPerUnit));
    }

    private void DrawChanges()
    {
        m_Context.ResetContext();
        foreach (var area in Stage.Damage.Areas) StagePainter.Draw(m_Surface!.Canvas, area, Canvas.PixelsPerUnit);
        Stage.Damage.Clear();
        m_Surface!.Flush();
        m_Context.Flush();
        m_Context.PurgeUnusedResources(MillisecondsKept);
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
        var height = Screen.Height / Canvas.PixelsPerUnit;
        var (columns, rows) = ((int)MathF.Ceiling(Canvas.UnitsAcross / CellSize), (int)MathF.Ceiling(height / CellSize));
        MarkCells(columns, rows);
        BeginLaying("overlay");
        FrameTextures.Bind(m_Gl, FrameTextures.Picture, m_Target!.Color);
        for (var row = 0; row < rows; row++)
        {
            for (var from = 0; from < columns; from++)
            {
                if (!m_Cells[row * columns + from]) continue;
                var to = from;
                while (to < columns && m_Cells[row * columns + to]) to++;
                DrawCells(from, to, row, TakeRowsBelow(from, to, row, columns, rows));
                from = to;
            }
        }

        EndLaying();
    }

    private void BeginLaying(string program)
    {
        m_Shaders.Screen(program).Use();
        m_Gl.Disable(EnableCap.DepthTest);
        m_Gl.Enable(EnableCap.Blend);
        m_Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        m_Gl.Enable(EnableCap.ScissorTest);
    }

    private void EndLaying()
    {
        m_Gl.Disable(EnableCap.ScissorTest);
        m_Gl.Disable(EnableCap.Blend);
        m_Gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>
    /// Extends an area by the rows below that are completely filled, and returns its end. Fewer, larger areas draw faster.
    /// </summary>
    private int TakeRowsBelow(int from, int to, int row, int columns, int rows)
    {
        for (var end = row + 1; end < rows; end++)
        {
            var cells = CollectionsMarshal.AsSpan(m_Cells).Slice(end * columns + from, to - from);
            if (cells.Contains(false)) return end;
            cells.Clear();
        }

        return rows;
    }

    private void MarkCells(int columns, int rows)
    {
        m_Cells.Clear();
        for (var i = 0; i < columns * rows; i++) m_Cells.Add(false);
        foreach (var element in Stage.Elements)
        {
            if (!element.Draws || element.Seen.IsInScene || element.Seen.Alpha <= 0) continue;
            var bounds = element.Seen.Bounds;
            if (bounds.IsEmpty) continue;
            for (var row = Cell(bounds.Y); row <= Math.Min(rows - 1, Cell(bounds.Bottom)); row++)
                for (var column = Cell(bounds.X); column <= Math.Min(columns - 1, Cell(bounds.Right)); column++)
                    m_Cells[row * columns + column] = true;
        }

        static int Cell(float place) => Math.Max(0, (int)(place / CellSize));
    }

    private void DrawCells(int from, int to, int row, int endRow)
    {
        var left = Pixel(from);
        var (top, bottom) = (Pixel(row), Math.Min(Screen.Height, Pixel(endRow)));
        m_Gl.Scissor(left, Screen.Height - bottom, (uint)(Math.Min(Screen.Width, Pixel(to)) - left), (uint)(bottom - top));
        m_Pass.Draw();

        static int Pixel(int cell) => (int)MathF.Round(cell * CellSize * Canvas.PixelsPerUnit);
    }

    /// <summary>
    /// Shows a camera's texture in the interface without copying it. It needs mipmaps: without them, Skia would copy it in every
    /// picture to create them.
    /// </summary>
    private SKImage? PictureOf(RenderTexture texture)
    {
        var target = m_Textures.TargetOf(texture);
        using var backend = new GRBackendTexture(target.Width, target.Height, mipmapped: true, InfoOf(target.Color));
        return SKImage.FromTexture(m_Context, backend, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888, SKAlphaType.Unpremul);
    }

    private static GRGlTextureInfo InfoOf(uint texture) => new((uint)GLEnum.Texture2D, texture, (uint)GLEnum.Rgba8);
}
