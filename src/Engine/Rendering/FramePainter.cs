using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>Draws the pictures of all cameras: first those with a texture, then those of the window, one over the other.</summary>
internal sealed class FramePainter : IDisposable
{
    /// <summary>Below the highest quality, the scene is drawn smaller than the window and stretched.</summary>
    private const float ReducedScale = 2f / 3;

    /// <summary>In a larger window, a moving scene is also drawn smaller: the difference isn't visible in motion.</summary>
    private const float MostLines = 1440;

    /// <summary>The weight of a new picture of people who move, when it is blended into the resting one.</summary>
    private const float StirShare = 0.4f;

    /// <summary>A redrawn part needs this many pixels around it, because smoothing the edges reads neighbouring pixels.</summary>
    private const int Rim = 3;

    private readonly GL m_Gl;
    private readonly ShaderLibrary m_Shaders;
    private readonly TextureStore m_Textures;
    private readonly ScenePainter m_Scene;
    private readonly Lighting m_Lighting;
    private readonly FinishPass m_Finish;
    private readonly InterfaceLayer m_Interface;
    private readonly RoomRest m_Rest = new();
    private readonly RestingPicture m_RestingPicture;
    private readonly Backdrop m_Backdrop = new();
    private readonly CameraTextures m_CameraTextures;
    private readonly Rehearsal m_Rehearsal;
    private RoomArrival m_Arrival;
    private RenderTarget? m_WindowLight;
    private Scene? m_Drawn;
    private Scene? m_Rehearsed;
    private RoomLight? m_Room;
    private uint m_Layers;

    /// <param name="functionAddress">Finds a function of the graphics driver.</param>
    /// <param name="expectsCard">Draws the interface as a graphics card does, even without one.</param>
    public FramePainter(Func<string, nint> functionAddress, bool expectsCard)
    {
        m_Gl = GL.GetApi(functionAddress);
        IsSoftware = SoftwareDrawing.IsUsed(m_Gl);
        m_Shaders = new ShaderLibrary(m_Gl);
        m_Textures = new TextureStore(m_Gl);
        var pass = new ScreenPass(m_Gl);
        var sky = new SkyPainter(m_Gl, m_Shaders, pass);
        m_Scene = new ScenePainter(m_Gl, m_Shaders, m_Textures, sky, pass);
        m_Lighting = new Lighting(m_Scene, sky, new RoomGloss(m_Gl, m_Shaders, m_Textures, pass), m_Textures);
        m_RestingPicture = new RestingPicture(m_Gl);
        m_Finish = new FinishPass(m_Gl, m_Shaders, m_Textures, pass);
        m_CameraTextures = new CameraTextures(m_Gl, m_Scene, m_Lighting, m_Textures, m_Finish, IsSoftware);
        m_Rehearsal = new Rehearsal(m_Gl, m_Scene, m_Finish);
        m_Arrival = new RoomArrival(m_Textures);
        m_Interface = new InterfaceLayer(
            m_Gl, m_Shaders, pass, IsSoftware && !expectsCard ? new MemorySurface(m_Gl) : new CardSurface(m_Gl, m_Textures, functionAddress));
        Painter.HasWindow = true;
    }

    /// <summary>True if there is no graphics card and the processor draws.</summary>
    public bool IsSoftware { get; }

    public int Triangles => m_Scene.Triangles;

    /// <summary>True while nothing moves in the room that the window shows.</summary>
    public bool Rests => m_Rest.Sample >= 0;

    /// <summary>Including those of the interface.</summary>
    public int ShadersBuilt => m_Shaders.Built + InterfaceShaders.Built;

    /// <summary>True once all shaders of the current scene are built.</summary>
    public bool HasPrepared => m_Rehearsed == Scene.Current;

    /// <summary>Draws the game. Returns false if the window already shows everything.</summary>
    /// <param name="isHurried">True if the player is waiting for the next picture. It is then drawn even if some new shaders aren't
    /// built yet.</param>
    public bool Draw(bool isHurried)
    {
        Leftovers.Free(m_Gl);
        m_CameraTextures.BeginPicture();
        if (m_Drawn != Scene.Current)
        {
            m_Shaders.BeginScene();
            m_Textures.BeginScene();
            // The old one may hold a room that the player has left, which would stay in memory during the next race.
            m_Arrival = new RoomArrival(m_Textures);
            Painter.ForgetPictures();
        }

        m_Drawn = Scene.Current;
        var eye = WindowEye();
        m_Backdrop.Update(hasScene: eye != null);
        Screen.ShowsLeftRoom = isHurried && eye != null && KeepLeftRoom();
        if (Screen.ShowsLeftRoom) return true;
        if (isHurried && eye != null) FadeFromOtherLayers(eye);
        m_Rest.Look(eye != null ? DrawList.Room : null, m_Backdrop.Strength);
        if (m_Rest.IsComplete) return KeepScene(eye!, isHurried);

        // Another room has opened beside the scene.
        if (m_Room != DrawList.Room) TextureStore.ReadAhead(DrawList.Renderers);
        m_Room = DrawList.Room;
        ResetState();
        m_Scene.BeginFrame();
        var air = m_Lighting.Set(DrawList.Room);
        var turnsLighter = isHurried && m_Rest.TurnsSlowly;
        isHurried = isHurried && IsPrepared(air);
        m_Shaders.BeginPicture();
        m_Shaders.IsHurried = false;
        m_CameraTextures.DrawPortraits(isHurried);
        m_Shaders.IsHurried = isHurried && m_Rest.Sample < 0;
        m_CameraTextures.DrawMirrors();
        if (eye == null)
        {
            UseWindow();
            m_Gl.ClearColor(0, 0, 0, 1);
            m_Gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        else if (m_Rest.Sample < 0)
        {
            DrawMoving(air, turnsLighter);
        }
        else
        {
            m_Scene.Shift = RestingPicture.Shift(m_Rest.Sample);
            Gather(air, 1f / (m_Rest.Sample + 1));
            m_RestingPicture.Show();
            m_Scene.Shift = default;
        }

        DrawInterface();
        if (HasPrepared && DrawList.Room == null && air.MayChange) m_Interface.Rehearse(isAll: true);
        return true;
    }

    /// <summary>Frees unused buffers now instead of with the next picture.</summary>
    public void FreeLeftovers()
    {
        Leftovers.Free(m_Gl);
        if (IsSoftware) SoftwareDrawing.FreeDeleted(m_Gl);
    }

    /// <summary>Frees what only earlier scenes needed.</summary>
    public void ForgetOtherScenes()
    {
        m_Shaders.FreeUnused();
        m_Textures.FreeUnused(DrawList.Renderers);
        m_CameraTextures.Forget();
        m_Lighting.ForgetOthers();
        if (DrawList.Room == null) m_RestingPicture.Dispose();
    }

    /// <inheritdoc cref="RoomRest.ShowAgain"/>
    public void ShowAgain() => m_Rest.ShowAgain();

    /// <inheritdoc cref="Dissolve.Finish"/>
    public void FinishFade() => m_Interface.FinishFade();

    /// <summary>Lets the next scene or room appear through the window's present picture, before that is shown.</summary>
    public void KeepWindow() => m_Interface.KeepWindow();

    /// <summary>The window's picture before it is shown.</summary>
    public byte[] ReadWindow()
    {
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        return PixelReader.ReadWindow(m_Gl, Screen.Width, Screen.Height);
    }

    public void Dispose()
    {
        Painter.HasWindow = false;
        m_Interface.Dispose();
        m_Rehearsal.Dispose();
        m_RestingPicture.Dispose();
        m_WindowLight?.Dispose();
        m_CameraTextures.Dispose();
        m_Finish.Dispose();
        m_Gl.Dispose();
    }

    /// <summary>
    /// If a device is too slow to turn a room at the highest quality, that quality is only used while the room rests.
    /// </summary>
    private void DrawMoving(Surroundings air, bool isLighter)
    {
        var level = PictureQuality.Level;
        if (isLighter) PictureQuality.Level = Math.Min(level, PictureQuality.High - 1);
        DrawScene(Math.Min(PictureQuality.Level < PictureQuality.High ? ReducedScale : 1, MostLines / Screen.Height));
        // The next pass has to wait for the scene. Meanwhile, there is time to prepare the interface.
        m_Interface.Update();
        ResetState();
        m_Finish.Show(m_WindowLight!, air, m_Backdrop.Strength, BrokenPane.Shards);
        PictureQuality.Level = level;
    }

    private static Camera? WindowEye()
    {
        foreach (var camera in DrawList.Cameras)
            if (camera.Target == null) return camera;
        return null;
    }

    /// <summary>
    /// Shows the last picture of a room, behind the current interface, until the next room is ready to be drawn. Returns false then.
    /// </summary>
    private bool KeepLeftRoom()
    {
        if (!HasPrepared || m_Room == null || DrawList.Room is not { } next || next == m_Room) return false;
        ResetState();
        var isReady = m_Arrival.Prepare(next);
        ShowLastRoom(m_Room);
        DrawInterface();
        if (isReady) KeepWindow();
        return !isReady;
    }

    /// <summary>Within a room, a camera with other layers shows another place.</summary>
    private void FadeFromOtherLayers(Camera eye)
    {
        if (m_Layers == eye.Layers) return;
        m_Layers = eye.Layers;
        if (m_Room == null || m_Room != DrawList.Room) return;
        ResetState();
        ShowLastRoom(m_Room);
        m_Interface.DrawLast();
        KeepWindow();
    }

    private void ShowLastRoom(RoomLight room)
    {
        if (m_Rest.Sample >= 0 && m_RestingPicture.FitsWindow) m_RestingPicture.Show();
        else m_Finish.Show(m_WindowLight!, room.Air, m_Backdrop.Strength);
    }

    /// <summary>Keeps the picture of a resting scene. Only people who move slightly, and the interface, are redrawn.</summary>
    private bool KeepScene(Camera eye, bool isHurried)
    {
        var wasShown = m_Rest.IsShown;
        // Portraits are taken along with the window's pictures: a car's would not come until the player moves the mouse.
        var changed = CameraTextures.HasSitters ? Math.Max(m_Interface.ChangedShare, float.Epsilon) : m_Interface.ChangedShare;
        if (!m_Rest.IsDue(changed, out var stirring))
        {
            m_Interface.Rehearse(isAll: false);
            PreparePortraits();
            return false;
        }

        ResetState();
        m_Scene.BeginFrame();
        var air = m_Lighting.Set(DrawList.Room);
        m_Shaders.BeginPicture();
        m_CameraTextures.DrawPortraits(isHurried);
        var change = stirring.IsEmpty ? default : DrawStirring(stirring, eye, air);
        if (!wasShown) change = new Area(0, 0, Canvas.UnitsAcross, Screen.Height / Canvas.PixelsPerUnit);
        m_Interface.Draw(m_RestingPicture, change);
        m_RestingPicture.ShowWithInterface();
        return true;
    }

    /// <summary>For the portraits that the player may open next. Nobody notices while the room rests.</summary>
    private void PreparePortraits()
    {
        ResetState();
        if (m_Lighting.PrepareSky()) m_CameraTextures.Rehearse();
    }

    /// <returns>The part of the window that was redrawn.</returns>
    private Area DrawStirring(in Bounds stirring, Camera eye, Surroundings air)
    {
        if (ViewPart.Around(stirring, eye.View * eye.Projection((float)Screen.Width / Screen.Height)) is not { } part) return default;
        var area = PixelArea.Of(part);
        area.Grow(Rim).Limit(m_Gl);
        m_Scene.Part = part;
        Gather(air, StirShare, area);
        m_Scene.Part = null;
        return new Area(area.Left, Screen.Height - area.Bottom - area.Height, area.Width, area.Height)
            .Under(Matrix3x2.CreateScale(1 / Canvas.PixelsPerUnit));
    }

    /// <summary>Adds another picture to the resting one. There is time for it, so the quality may be high.</summary>
    private void Gather(Surroundings air, float share, PixelArea? part = null)
    {
        var level = PictureQuality.Level;
        if (level > PictureQuality.Lowest + 1) PictureQuality.Level = PictureQuality.High;
        DrawScene(scale: 1);
        m_Finish.Gather(m_WindowLight!, air, m_Backdrop.Strength, m_RestingPicture, share, part);
        PictureQuality.Level = level;
    }

    /// <summary>
    /// False for the first pictures of a scene, which wait for all their shaders. Once everything in the scene has started, the
    /// shaders that it may need later are built too.
    /// </summary>
    private bool IsPrepared(Surroundings air)
    {
        if (HasPrepared) return true;
        TextureStore.ReadAhead(DrawList.Renderers);
        m_Shaders.IsHurried = false;
        foreach (var camera in DrawList.Cameras)
            if (!camera.HasRun) return false;
        m_Rehearsed = Scene.Current;
        m_Interface.RehearseDissolve();
        if (air.MayChange && DrawList.Room == null) m_Rehearsal.Run(air);
        return false;
    }

    /// <summary>Resets the state that the interface leaves behind, because it draws with the same OpenGL context.</summary>
    private void ResetState()
    {
        m_Gl.Disable(EnableCap.Blend);
        // Always off: switching it makes some drivers build every shader twice.
        m_Gl.Disable(EnableCap.Dither);
        m_Gl.Disable(EnableCap.ScissorTest);
        m_Gl.Disable(EnableCap.StencilTest);
        m_Gl.Enable(EnableCap.DepthTest);
        m_Gl.DepthMask(true);
        m_Gl.ColorMask(true, true, true, true);
        m_Gl.DepthFunc(DepthFunction.Lequal);
        m_Gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        m_Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        m_Gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        for (uint unit = 0; unit < 16; unit++) m_Gl.BindSampler(unit, 0);
    }

    /// <param name="scale">Size of the picture as a share of the window's.</param>
    private void DrawScene(float scale)
    {
        var (width, height) = ((int)(Screen.Width * scale), (int)(Screen.Height * scale));
        if (!RenderTarget.Fits(m_WindowLight, width, height))
        {
            m_WindowLight?.Dispose();
            m_WindowLight = new RenderTarget(m_Gl, width, height, InternalFormat.R11fG11fB10f);
        }

        var detail = SceneDetail.Full;
        foreach (var camera in DrawList.Cameras)
        {
            if (camera.Target != null) continue;
            m_Scene.Draw(camera, m_WindowLight, detail);
            detail = SceneDetail.Overlay;
        }
    }

    private void DrawInterface()
    {
        // In a resized window this creates another texture, which would then be drawn into instead of the window.
        m_Interface.Update();
        UseWindow();
        m_Interface.Draw();
    }

    private void UseWindow()
    {
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        m_Gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
    }
}
