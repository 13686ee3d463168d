using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Draws the picture of a camera as linear light: shadows and reflections first, then the scene, the sky and the sprites.
/// </summary>
internal sealed class ScenePainter
{
    private const int HazeWidth = 320;
    private const int HazeHeight = 90;

    /// <summary>The floor's reflection is drawn this many times smaller than the scene; in rooms it may be less sharp.</summary>
    private const int MirrorShare = 2;

    private const int RoomMirrorShare = 3;

    /// <summary>How many times farther than everything else landmarks are visible. Must match light.glsl.</summary>
    public const float LandmarkReach = 3;

    /// <summary>Two directions of view that are as close as this have the same haze: half a degree.</summary>
    private const float SameDirection = 0.01f;

    /// <summary>How much light the walls and the road of a tunnel throw back, as seen in the paint of cars.</summary>
    private const float TunnelPaint = 0.3f;

    /// <summary>The share of the light below a street lamp that each row of lamps throws on a particle on average.</summary>
    private const float LampsOnParticles = 0.2f;

    private static readonly Vector3 m_FlashColor = new(0.8f, 0.88f, 1);

    private readonly GL m_Gl;
    private readonly ShaderLibrary m_Shaders;
    private readonly SkyPainter m_Sky;
    private readonly ScreenPass m_Pass;
    private readonly DrawQueue m_Queue;
    private readonly SpritePainter m_Sprites;
    private readonly ShadowMap m_Shadows;
    private readonly LightPicker m_Lights = new();
    private readonly RenderTarget m_Haze;

    /// <summary>
    /// Mirrors and portraits have haze of their own. Without a graphics card, plants read it before it is finished: they would take
    /// the color of the horizon behind the car, whenever a mirror was drawn just before.
    /// </summary>
    private readonly RenderTarget m_OtherHaze;
    private readonly uint m_FrameBlock;

    /// <summary>The direction of view for which the haze was drawn, if another picture may use it.</summary>
    private Vector3 m_HazeAhead;

    private RenderTarget? m_FloorMirror;
    private RenderTarget? m_SoftMirror;
    private RenderTarget? m_Blur;
    private RenderTarget? m_BlurredMirror;
    private FrameData m_Frame;
    private Surroundings m_Air = Surroundings.Current;
    private RoomLight? m_Room;

    public ScenePainter(GL gl, ShaderLibrary shaders, TextureStore textures, SkyPainter sky, ScreenPass pass)
    {
        (m_Gl, m_Shaders, m_Sky, m_Pass) = (gl, shaders, sky, pass);
        m_Queue = new DrawQueue(gl, shaders, textures);
        m_Sprites = new SpritePainter(gl, shaders, textures);
        m_Shadows = new ShadowMap(gl);
        m_Haze = new RenderTarget(gl, HazeWidth, HazeHeight, InternalFormat.R11fG11fB10f, hasDepth: false);
        m_OtherHaze = new RenderTarget(gl, HazeWidth, HazeHeight, InternalFormat.R11fG11fB10f, hasDepth: false);
        m_FrameBlock = gl.GenBuffer();
    }

    /// <summary>Shifts the whole picture by a fraction of a pixel.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>
    /// The only part to draw, as left, lower, right and upper edge from -1 to 1. The floor's reflection isn't updated for a part.
    /// </summary>
    public Vector4? Part { get; set; }

    /// <inheritdoc cref="DrawQueue.Cast"/>
    public Cast? Cast { set => m_Queue.Cast = value; }

    /// <summary>Triangles of the current frame, including shadows and mirrors.</summary>
    public int Triangles => m_Queue.Triangles;

    public void BeginFrame()
    {
        m_Queue.Triangles = 0;
        m_Shadows.Bind();
        m_Gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, m_FrameBlock);
    }

    /// <summary>Sets the light for the next cameras: that of a room, or outdoors if it is null.</summary>
    public void Light(Surroundings air, RoomLight? room)
    {
        (m_Air, m_Room) = (air, room);
        SkyLight.Measure(air, ref m_Frame);
        m_Frame.Time = (float)((Clock.Now - Motion.Behind) % 3600);
        m_Frame.SunDirection = air.SunDirection;
        m_Frame.SunLight = air.SunColor;
        m_Frame.Wetness = air.Wetness;
        m_Frame.Night = air.Night;
        m_Frame.FogFalloff = air.FogFalloff;
        m_Frame.Exposure = air.Exposure;
        var shelter = air.RoofLight == Vector3.Zero ? 0 : Surroundings.Shelter;
        m_Frame.Roof = new Vector4(air.RoofLight * TunnelPaint, shelter);
        if (shelter > 0) Shelter(air.RoofLight, shelter);
        m_Frame.Flash = m_FlashColor * Surroundings.Flash;
        m_Frame.Ambient[0] += new Vector4(m_Frame.Flash, 0);
        m_Frame.GroundLight += m_Frame.Flash * 0.3f;
        m_Frame.CameraLight = new Vector4(Surroundings.CameraLight * air.Gloom, 0);
        if (room != null) TakeLight(room);
        if (air.Lamps is not { } lamps) return;
        m_Frame.LampRows = new Vector4(lamps.Spacing, lamps.Left, lamps.Right, (lamps.HasLeft ? 1 : 0) + (lamps.HasRight ? 2 : 0));
        m_Frame.LampLight = lamps.Light * air.Night;
        m_Frame.LampHeight = lamps.Height;
    }

    private void Shelter(Vector3 light, float share)
    {
        for (var i = 0; i < Harmonics.Count; i++) m_Frame.Ambient[i] *= 1 - share;
        // The second value is the light from above.
        m_Frame.Ambient[0] += new Vector4(light * share, 0);
        m_Frame.Ambient[1] += new Vector4(light * (0.3f * share), 0);
        m_Frame.GroundLight = Vector3.Lerp(m_Frame.GroundLight, light * TunnelPaint, share);
    }

    private void TakeLight(RoomLight room)
    {
        for (var i = 0; i < room.Ambient.Length; i++) m_Frame.Ambient[i] = new Vector4(room.Ambient[i], 0);
        m_Frame.RoomEye = room.Object.Position;
        // Reflections are infinitely far away if they don't follow the walls.
        var beyond = new Vector3(room.FollowsWalls ? 0 : 1e5f);
        m_Frame.RoomLowest = new Vector4(room.Lowest - beyond, 0);
        m_Frame.RoomHighest = new Vector4(room.Highest + beyond, 0);
    }

    /// <summary>
    /// Draws a picture that isn't shown yet, with at most one new shader, since each takes longer than a picture. Returns true once
    /// nothing is missing.
    /// </summary>
    public bool DrawInSteps(Camera camera, RenderTarget target)
    {
        (m_Queue.MayLeaveOut, m_Queue.HasLeftOut) = (true, false);
        Draw(camera, target, SceneDetail.Full);
        var isWhole = !m_Queue.HasLeftOut;
        (m_Queue.MayLeaveOut, m_Queue.HasLeftOut) = (false, false);
        return isWhole;
    }

    public void Draw(Camera camera, RenderTarget target, SceneDetail detail)
    {
        camera.BeginDrawing();
        var view = camera.View;
        var projection = camera.Projection((float)target.Width / target.Height, LandmarkReach);
        projection *= Matrix4x4.CreateTranslation(2 * Shift.X / target.Width, 2 * Shift.Y / target.Height, 0);
        // Textures start with the top row, the window with the bottom one.
        if (camera.Target != null) projection *= Matrix4x4.CreateScale(1, -1, 1);
        var variant = ChooseVariant(camera, detail);
        if (m_Frame.ShadowLooks > 0 && detail == SceneDetail.Full) DrawShadows(camera);
        SetCamera(camera, view, projection, target);
        if (m_Room == null) PrepareHaze(camera);
        if (variant.HasFlag(SurfaceVariant.FloorMirror))
        {
            if (Part == null) DrawFloorMirror(camera, view, projection, target, variant);
            BindFloorMirror();
        }

        target.Begin();
        Clear(camera);
        SetCamera(camera, view, projection, target);
        m_Gl.FrontFace(TurnsFaces(camera) ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        var eye = camera.Object.Position;
        var frustum = new Frustum(view * projection * PartToWhole(), camera.Object.Forward, eye, camera.Far);
        m_Queue.Collect(camera.Layers, eye, camera.Far, frustum, variant);
        m_Queue.DrawOpaque();
        if (camera.Clear == ClearMode.Sky && m_Room == null) m_Sky.Draw(m_Frame.ViewProjection, isHaze: false);
        if (m_Queue.HasGhosts)
        {
            m_Queue.DrawBehindGhosts();
            DrawSprites(camera, nearest: m_Queue.GhostDistance);
        }

        m_Queue.DrawSeeThrough();
        DrawSprites(camera, farthest: m_Queue.HasGhosts ? m_Queue.GhostDistance : float.PositiveInfinity);
        if (!m_Queue.HasLeftOut) camera.EndDrawing();
    }

    /// <summary>Draws what only appears when the weather changes, so that its shaders get built.</summary>
    public void Rehearse(RenderTarget target)
    {
        m_Sky.ReserveComing();
        m_HazeAhead = default;
        m_Haze.Begin();
        m_Gl.Disable(EnableCap.DepthTest);
        m_Sky.Rehearse(m_Frame.ViewProjection, isHaze: true);
        m_Gl.Enable(EnableCap.DepthTest);
        target.Begin();
        m_Sky.Rehearse(m_Frame.ViewProjection, isHaze: false);
        m_Sprites.Rehearse();
    }

    private static bool TurnsFaces(Camera camera) => camera.IsMirrored != (camera.Target != null);

    private SurfaceVariant ChooseVariant(Camera camera, SceneDetail detail)
    {
        var level = PictureQuality.Level;
        var variant = m_Room != null ? SurfaceVariant.Indoors : SurfaceVariant.None;
        // Day and dusk, window and mirrors share the same shaders: a few unused features cost less than building more shaders.
        if (m_Air.Lamps != null) variant |= SurfaceVariant.Lamps;
        if (m_Lights.Pick(camera.Object.Position, ref m_Frame) > 0) variant |= SurfaceVariant.Lights;
        if (level == PictureQuality.Lowest) variant |= SurfaceVariant.Plain;
        m_Frame.ShadowLooks = 0;
        if (detail == SceneDetail.Plain)
        {
            m_Frame.LightCount = 0;
            return variant;
        }

        var hasSun = camera.Clear == ClearMode.Sky || detail == SceneDetail.Overlay;
        // Soft edges aren't visible in the shadows of the moon.
        if (hasSun && m_Room == null && level >= 2 && m_Air.SunColor.Y > 0.3f)
            m_Frame.ShadowLooks = level == PictureQuality.High && m_Air.SunColor.Y > 1 ? 4 : 1;
        if (level == PictureQuality.High && detail == SceneDetail.Full && (m_Air.HasMirrorFloor || m_Air.Wetness > 0.05f))
            variant |= SurfaceVariant.FloorMirror;
        return variant;
    }

    private void SetCamera(Camera camera, in Matrix4x4 view, in Matrix4x4 projection, RenderTarget target)
    {
        var eye = camera.Object.Position;
        var ahead = new Vector3(camera.Object.Forward.X, SkyPainter.HorizonHeight, camera.Object.Forward.Z);
        var horizon = Vector4.Transform(new Vector4(eye + ahead, 1), view * projection);
        m_Frame.HorizonRow = horizon.W > 1e-4f ? Maths.Clamp01(horizon.Y / horizon.W * 0.5f + 0.5f) : 1;
        m_Frame.FogDensity = m_Air.FogDensity * MathF.Exp(-m_Air.FogFalloff * Math.Max(eye.Y, 0));
        m_Frame.FarStart = camera.Far * 0.74f;
        m_Frame.FarEnd = camera.Far * 0.97f;
        m_Frame.CameraSpeed = camera.Speed;
        SetView(eye, view, projection, target);
    }

    private void SetView(Vector3 eye, in Matrix4x4 view, in Matrix4x4 projection, RenderTarget target)
    {
        // OpenGL's depth is from -1 to 1, the cameras' from 0 to 1.
        var toPicture = projection * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);
        m_Frame.ViewProjection = view * toPicture;
        m_Frame.EyeOnPicture = toPicture.W;
        m_Frame.CameraPosition = eye;
        m_Frame.PixelSize = new Vector2(1f / target.Width, 1f / target.Height);
        m_Gl.BindBuffer(BufferTargetARB.UniformBuffer, m_FrameBlock);
        m_Gl.BufferData<FrameData>(BufferTargetARB.UniformBuffer, new ReadOnlySpan<FrameData>(in m_Frame), BufferUsageARB.StreamDraw);
    }

    private void DrawShadows(Camera camera)
    {
        var frustum = m_Shadows.Fit(camera.Object.Position, camera.Object.Forward, m_Air.SunDirection);
        m_Frame.ShadowProjection = m_Shadows.Projection * new Matrix4x4(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);
        m_Shadows.Begin();
        // Put the eye at the sun, so that billboards turn towards it.
        SetView(camera.Object.Position + m_Air.SunDirection * 10_000, Matrix4x4.Identity, m_Shadows.Projection, m_Haze);
        m_Gl.FrontFace(FrontFaceDirection.CW);
        m_Queue.Collect(camera.Layers, camera.Object.Position, ShadowMap.Ahead, frustum, SurfaceVariant.ShadowPass);
        m_Queue.DrawOpaque();
        m_Shadows.End();
    }

    private void PrepareHaze(Camera camera)
    {
        var haze = camera.Target == null ? m_Haze : m_OtherHaze;
        var ahead = camera.Object.Forward;
        // The lowest quality colors the fog at the corners of surfaces, which have to wait for these colors. So it uses them for two
        // pictures, unless the camera has turned away.
        var isKept = PictureQuality.Level == PictureQuality.Lowest && haze == m_Haze
            && Vector3.Distance(ahead, m_HazeAhead) < SameDirection;
        if (!isKept) DrawHaze(haze);
        if (haze == m_Haze) m_HazeAhead = isKept ? default : ahead;
        FrameTextures.Bind(m_Gl, FrameTextures.HazeMap, haze.Color);
    }

    /// <summary>Draws the colors of the horizon as seen by this camera. Fog takes its color from there.</summary>
    private void DrawHaze(RenderTarget haze)
    {
        haze.Begin();
        m_Gl.Disable(EnableCap.DepthTest);
        m_Sky.Draw(m_Frame.ViewProjection, isHaze: true);
        m_Gl.Enable(EnableCap.DepthTest);
    }

    /// <summary>
    /// Draws the scene mirrored at height 0, for wet roads and polished floors, and a blurred copy for rough surfaces.
    /// </summary>
    private void DrawFloorMirror(Camera camera, in Matrix4x4 view, in Matrix4x4 projection, RenderTarget target, SurfaceVariant variant)
    {
        var share = m_Room != null ? RoomMirrorShare : MirrorShare;
        var (width, height) = (target.Width / share, target.Height / share);
        if (!RenderTarget.Fits(m_FloorMirror, width, height))
        {
            m_FloorMirror?.Dispose();
            m_SoftMirror?.Dispose();
            m_Blur?.Dispose();
            m_BlurredMirror?.Dispose();
            m_FloorMirror = new RenderTarget(m_Gl, width, height, InternalFormat.R11fG11fB10f);
            m_SoftMirror = new RenderTarget(m_Gl, width, height, InternalFormat.R11fG11fB10f, hasDepth: false);
            m_Blur = new RenderTarget(m_Gl, width / 2, height / 2, InternalFormat.R11fG11fB10f, hasDepth: false);
            m_BlurredMirror = new RenderTarget(m_Gl, width / 2, height / 2, InternalFormat.R11fG11fB10f, hasDepth: false);
        }

        var eye = camera.Object.Position;
        var mirrored = Matrix4x4.CreateScale(1, -1, 1) * view;
        var below = new Vector3(eye.X, -eye.Y, eye.Z);
        m_FloorMirror.Begin();
        m_Gl.Clear(ClearBufferMask.DepthBufferBit);
        SetView(below, mirrored, projection, m_FloorMirror);
        m_Gl.FrontFace(TurnsFaces(camera) ? FrontFaceDirection.CW : FrontFaceDirection.Ccw);
        var plain = variant & (SurfaceVariant.Lamps | SurfaceVariant.Lights | SurfaceVariant.Indoors);
        var frustum = new Frustum(mirrored * projection, camera.Object.Forward, below, camera.Far) { IsUpsideDown = true };
        m_Queue.Collect(camera.Layers, eye, camera.Far, frustum, plain);
        m_Queue.DrawOpaque();
        if (m_Room == null) m_Sky.Draw(m_Frame.ViewProjection, isHaze: false);
        DrawSprites(camera);

        m_Gl.Disable(EnableCap.DepthTest);
        if (m_Room != null) SoftenMirror();
        var mirror = m_Room != null ? m_SoftMirror! : m_FloorMirror;
        var blur = m_Shaders.Screen("stretch");
        blur.Use();
        Stretch(blur, mirror, m_Blur!, 3f / height);
        Stretch(blur, m_Blur!, m_BlurredMirror!, 8.8f / height);
        m_Gl.Enable(EnableCap.DepthTest);
    }

    private void BindFloorMirror()
    {
        FrameTextures.Bind(m_Gl, FrameTextures.FloorMirror, (m_Room != null ? m_SoftMirror! : m_FloorMirror!).Color);
        FrameTextures.Bind(m_Gl, FrameTextures.BlurredFloorMirror, m_BlurredMirror!.Color);
    }

    /// <summary>Enlarges the part to the whole view, so that everything outside of it is culled.</summary>
    private Matrix4x4 PartToWhole()
    {
        if (Part is not { } part) return Matrix4x4.Identity;
        var (width, height) = (part.Z - part.X, part.W - part.Y);
        return Matrix4x4.CreateScale(2 / width, 2 / height, 1)
            * Matrix4x4.CreateTranslation(-(part.X + part.Z) / width, -(part.Y + part.W) / height, 0);
    }

    /// <summary>Blurs the small picture a little: around bright lamps its pixels would be visible.</summary>
    private void SoftenMirror()
    {
        m_SoftMirror!.Begin();
        var soften = m_Shaders.Screen("shrink");
        soften.Use();
        soften.Set("Texel", new Vector2(0.7f / m_SoftMirror.Width, 0.7f / m_SoftMirror.Height));
        soften.Set("First", 1f);
        FrameTextures.Bind(m_Gl, FrameTextures.Picture, m_FloorMirror!.Color);
        m_Pass.Draw();
    }

    private void Stretch(ShaderProgram blur, RenderTarget from, RenderTarget to, float step)
    {
        to.Begin();
        blur.Set("Step", step);
        FrameTextures.Bind(m_Gl, FrameTextures.Picture, from.Color);
        m_Pass.Draw();
    }

    private void Clear(Camera camera)
    {
        // In a room, no sky will be drawn behind open doors.
        if (camera.Clear == ClearMode.Color || (camera.Clear == ClearMode.Sky && m_Room != null))
        {
            var color = camera.ClearColor;
            m_Gl.ClearColor(color.X, color.Y, color.Z, color.W);
            m_Gl.Clear(ClearBufferMask.ColorBufferBit);
        }

        if (camera.Clear != ClearMode.Nothing) m_Gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    private void DrawSprites(Camera camera, float nearest = 0, float farthest = float.PositiveInfinity)
    {
        var daylight = new Vector3(m_Frame.Ambient[0].X, m_Frame.Ambient[0].Y, m_Frame.Ambient[0].Z) + m_Air.SunColor * 0.2f;
        // Without the street lamps, snow would fall as dark specks before a lit street.
        if (m_Air.Lamps is { } lamps)
            daylight += lamps.Light * (m_Air.Night * LampsOnParticles * ((lamps.HasLeft ? 1 : 0) + (lamps.HasRight ? 1 : 0)));
        m_Sprites.Draw(camera, daylight, nearest, farthest);
    }
}
