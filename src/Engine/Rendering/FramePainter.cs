using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>Draws what all cameras see: first those that fill textures, then those of the window, one over the other.</summary>
internal sealed class FramePainter : IDisposable
{
    /// <summary>Below the highest quality the scene is drawn smaller than the window and stretched.</summary>
    private const float ReducedScale = 2f / 3;

    private readonly GL m_Gl;
    private readonly ShaderLibrary m_Shaders;
    private readonly TextureStore m_Textures;
    private readonly SkyPainter m_Sky;
    private readonly ScenePainter m_Scene;
    private readonly RoomGloss m_RoomGloss;
    private readonly FinishPass m_Finish;
    private readonly InterfaceLayer m_Interface;
    private readonly Backdrop m_Backdrop = new();
    private readonly Texture m_Noise = NoisePicture.Draw();
    private readonly Dictionary<(int, int, int), RenderTarget> m_Lights = [];
    private RenderTarget? m_WindowLight;
    private readonly Rehearsal m_Rehearsal;
    private Scene? m_Rehearsed;
    private int m_Pictures;

    public FramePainter(Func<string, nint> functionAddress)
    {
        m_Gl = GL.GetApi(functionAddress);
        m_Shaders = new ShaderLibrary(m_Gl);
        m_Textures = new TextureStore(m_Gl);
        var pass = new ScreenPass(m_Gl);
        m_Sky = new SkyPainter(m_Gl, m_Shaders, pass);
        m_Scene = new ScenePainter(m_Gl, m_Shaders, m_Textures, m_Sky, pass);
        m_RoomGloss = new RoomGloss(m_Gl, m_Shaders, m_Textures, pass);
        m_Finish = new FinishPass(m_Gl, m_Shaders, pass);
        m_Rehearsal = new Rehearsal(m_Gl, m_Scene, m_Finish);
        m_Interface = new InterfaceLayer(m_Gl, m_Textures, m_Shaders, pass, functionAddress);
    }

    public int Triangles => m_Scene.Triangles;

    /// <param name="isHurried">The player waits for the next picture: not all new shaders have to be there for this one.</param>
    public void Draw(bool isHurried)
    {
        m_Pictures++;
        Leftovers.Free(m_Gl);
        ResetState();
        m_Textures.Bind(FrameTextures.NoiseMap, m_Noise);
        m_Scene.BeginFrame();
        var air = Light(DrawList.Room);
        isHurried = isHurried && IsPrepared(air);
        m_Shaders.BeginPicture();
        foreach (var camera in DrawList.Cameras)
        {
            if (camera.Target == null || MayWait(camera.Target)) continue;
            // Portraits are taken once and then kept, so they wait for all that they need.
            m_Shaders.IsHurried = isHurried && camera.Target.HoldsLight;
            // They are taken in the open, whatever room the game is in.
            var isElsewhere = DrawList.Room != null && !camera.Target.HoldsLight;
            DrawTarget(camera, camera.Target, isElsewhere ? Light(null) : air);
            if (isElsewhere) Light(DrawList.Room);
        }

        m_Shaders.IsHurried = isHurried;
        DrawWindow(air);
        UseWindow();
        m_Interface.Draw();
    }

    /// <summary>Lights what is drawn next as in a room, or in the open.</summary>
    private Surroundings Light(RoomLight? room)
    {
        var air = room?.Air ?? Surroundings.Drawn;
        if (room != null)
        {
            m_RoomGloss.Bind(room);
        }
        else
        {
            m_Sky.Update();
            m_Sky.Bind();
        }

        m_Scene.Light(air, room);
        return air;
    }

    /// <summary>The window's picture before it is shown.</summary>
    public byte[] ReadWindow()
    {
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        return PixelReader.ReadWindow(m_Gl, Screen.Width, Screen.Height);
    }

    public void Dispose()
    {
        m_Interface.Dispose();
        m_Rehearsal.Dispose();
        m_WindowLight?.Dispose();
        foreach (var light in m_Lights.Values) light.Dispose();
        m_Finish.Dispose();
        m_Gl.Dispose();
    }

    /// <summary>
    /// False for the first pictures of a scene, which wait for all shaders. As soon as everything in it has started, those
    /// are built too that it may need later.
    /// </summary>
    private bool IsPrepared(Surroundings air)
    {
        if (m_Rehearsed == Scene.Current) return true;
        m_Shaders.IsHurried = false;
        foreach (var camera in DrawList.Cameras)
            if (!camera.HasRun) return false;
        m_Rehearsed = Scene.Current;
        if (air.MayChange && DrawList.Room == null) m_Rehearsal.Run(air);
        return false;
    }

    /// <summary>The interface draws with the same context and leaves its own state behind.</summary>
    private void ResetState()
    {
        m_Gl.Disable(EnableCap.Blend);
        // Switched on and off, it makes some drivers build every shader twice.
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

    private void DrawWindow(Surroundings air)
    {
        var scale = PictureQuality.Level < PictureQuality.High ? ReducedScale : 1;
        var (width, height) = ((int)(Screen.Width * scale), (int)(Screen.Height * scale));
        if (m_WindowLight == null || m_WindowLight.Width != width || m_WindowLight.Height != height)
        {
            m_WindowLight?.Dispose();
            m_WindowLight = new RenderTarget(m_Gl, Math.Max(1, width), Math.Max(1, height), InternalFormat.R11fG11fB10f);
        }

        var isEmpty = true;
        foreach (var camera in DrawList.Cameras)
        {
            if (camera.Target != null) continue;
            m_Scene.Draw(camera, m_WindowLight, isEmpty ? SceneDetail.Full : SceneDetail.Overlay);
            isEmpty = false;
        }

        m_Backdrop.Update(hasScene: !isEmpty);
        if (isEmpty)
        {
            UseWindow();
            m_Gl.ClearColor(0, 0, 0, 1);
            m_Gl.Clear(ClearBufferMask.ColorBufferBit);
            return;
        }

        m_Finish.Show(m_WindowLight, air, m_Backdrop.Strength);
    }

    /// <summary>Below the highest quality a mirror shows every other picture only.</summary>
    private bool MayWait(RenderTexture texture) =>
        texture is { HoldsLight: true, Uploaded: not null } && PictureQuality.Level < PictureQuality.High && m_Pictures % 2 == 0;

    private void DrawTarget(Camera camera, RenderTexture texture, Surroundings air)
    {
        var target = m_Textures.TargetOf(texture);
        if (texture.HoldsLight)
        {
            m_Scene.Draw(camera, target, SceneDetail.Plain);
        }
        else
        {
            var key = (texture.Width, texture.Height, texture.Samples);
            if (!m_Lights.TryGetValue(key, out var light))
            {
                m_Lights[key] = light = new RenderTarget(
                    m_Gl, texture.Width, texture.Height, InternalFormat.Rgba16f, texture.Samples);
            }

            m_Scene.Draw(camera, light, SceneDetail.Full);
            light.End();
            m_Finish.CutOut(light, air, target);
        }

        texture.HandOver(target);
    }

    private void UseWindow()
    {
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        m_Gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
    }
}
