using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>Draws what all cameras see, camera by camera, into their targets and the window.</summary>
internal sealed class FramePainter : IDisposable
{
    private readonly GL m_Gl;
    private readonly ShaderLibrary m_Shaders;
    private readonly TextureStore m_Textures;
    private readonly DrawQueue m_Queue;
    private readonly ScreenPass m_Pass;
    private readonly uint m_FrameBlock;
    private FrameData m_Frame;
    private RenderTarget? m_Light;

    public FramePainter(Func<string, nint> functionAddress)
    {
        m_Gl = GL.GetApi(functionAddress);
        m_Shaders = new ShaderLibrary(m_Gl);
        m_Textures = new TextureStore(m_Gl);
        m_Queue = new DrawQueue(m_Gl, m_Shaders, m_Textures);
        m_Pass = new ScreenPass(m_Gl);
        m_FrameBlock = m_Gl.GenBuffer();
        Quads = new QuadPainter(m_Gl, m_Shaders);
    }

    public QuadPainter Quads { get; }

    /// <summary>The OpenGL name of a texture, for those who draw it themselves.</summary>
    public uint NumberOf(Texture texture) => m_Textures.NumberOf(texture);

    public void Draw()
    {
        ResetState();
        SkyLight.Measure(Surroundings.Current, ref m_Frame.Ambient);
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        m_Gl.ClearColor(0, 0, 0, 1);
        m_Gl.Clear(ClearBufferMask.ColorBufferBit);
        foreach (var camera in DrawList.Cameras) Draw(camera);
    }

    /// <summary>The window's picture before it is shown.</summary>
    public byte[] ReadWindow()
    {
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        return PixelReader.Read(m_Gl, Screen.Width, Screen.Height);
    }

    public void Dispose()
    {
        m_Light?.Dispose();
        m_Gl.Dispose();
    }

    private void ResetState()
    {
        m_Gl.Disable(EnableCap.Blend);
        m_Gl.Disable(EnableCap.ScissorTest);
        m_Gl.Disable(EnableCap.StencilTest);
        m_Gl.Enable(EnableCap.DepthTest);
        m_Gl.DepthMask(true);
        m_Gl.ColorMask(true, true, true, true);
        m_Gl.DepthFunc(DepthFunction.Lequal);
        m_Gl.FrontFace(FrontFaceDirection.CW);
        m_Gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, m_FrameBlock);
    }

    private void Draw(Camera camera)
    {
        camera.BeginDrawing();
        var target = camera.Target == null ? null : m_Textures.TargetOf(camera.Target);
        var (width, height) = target == null ? (Screen.Width, Screen.Height) : (target.Width, target.Height);
        var light = LightOf(width, height);
        light.Begin();
        SetFrame(camera, width, height);
        m_Gl.FrontFace(camera.IsMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        if (camera.Clear == ClearMode.Color)
        {
            var color = camera.ClearColor;
            m_Gl.ClearColor(color.X, color.Y, color.Z, color.W);
            m_Gl.Clear(ClearBufferMask.ColorBufferBit);
        }

        if (camera.Clear != ClearMode.Nothing) m_Gl.Clear(ClearBufferMask.DepthBufferBit);

        m_Queue.Collect(camera, new Frustum(camera.View * camera.Projection((float)width / height)));
        m_Queue.DrawOpaque();
        if (camera.Clear == ClearMode.Sky) DrawSky();
        m_Queue.DrawSeeThrough();

        if (target == null)
        {
            m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            m_Gl.Viewport(0, 0, (uint)width, (uint)height);
        }
        else
        {
            target.Begin();
        }

        Finish(light);
        target?.End();
        camera.EndDrawing();
    }

    private RenderTarget LightOf(int width, int height)
    {
        if (m_Light != null && m_Light.Width == width && m_Light.Height == height) return m_Light;
        m_Light?.Dispose();
        return m_Light = new RenderTarget(m_Gl, width, height, InternalFormat.Rgba16f);
    }

    private void SetFrame(Camera camera, int width, int height)
    {
        var air = Surroundings.Current;
        // OpenGL counts depth from -1 to 1, the cameras from 0 to 1.
        var depth = new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);
        m_Frame.ViewProjection = camera.View * camera.Projection((float)width / height) * depth;
        m_Frame.CameraPosition = camera.Object.Position;
        m_Frame.Time = (float)(Clock.Now % 3600);
        m_Frame.SunDirection = air.SunDirection;
        m_Frame.SunLight = air.SunColor;
        m_Frame.Wetness = air.Wetness;
        m_Frame.Night = air.Night;
        m_Frame.Zenith = air.Zenith;
        m_Frame.MiddleSky = air.MiddleSky;
        m_Frame.Horizon = air.Horizon;
        m_Frame.HorizonAtSun = air.HorizonAtSun;
        m_Frame.SunGlow = air.SunGlow;
        m_Frame.FogDensity = air.FogDensity;
        m_Frame.FogFalloff = 0.03f;
        m_Frame.FarStart = camera.Far * 0.74f;
        m_Frame.FarEnd = camera.Far * 0.97f;
        m_Frame.Exposure = air.Exposure;
        m_Frame.PictureSize = new Vector2(width, height);
        m_Frame.PixelSize = Vector2.One / m_Frame.PictureSize;
        m_Gl.BindBuffer(BufferTargetARB.UniformBuffer, m_FrameBlock);
        m_Gl.BufferData<FrameData>(BufferTargetARB.UniformBuffer, new ReadOnlySpan<FrameData>(in m_Frame), BufferUsageARB.StreamDraw);
    }

    private void DrawSky()
    {
        var program = m_Shaders.Screen("sky", isBehindAll: true);
        program.Use();
        Matrix4x4.Invert(m_Frame.ViewProjection, out var fromScreen);
        program.Set("FromScreen", fromScreen);
        m_Pass.Draw();
    }

    private void Finish(RenderTarget light)
    {
        m_Gl.Disable(EnableCap.DepthTest);
        m_Shaders.Screen("finish").Use();
        m_Gl.ActiveTexture(TextureUnit.Texture0 + FrameTextures.Picture);
        m_Gl.BindTexture(TextureTarget.Texture2D, light.Color);
        m_Pass.Draw();
        m_Gl.Enable(EnableCap.DepthTest);
    }
}
