using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// The depth of the scene in front of the camera as seen from the sun. One side of the map is parallel to the road, and it only
/// moves by whole texels, so that shadows don't flicker while the camera moves.
/// </summary>
internal sealed unsafe class ShadowMap
{
    private const int Width = 2048;
    private const int Height = 1024;

    /// <summary>Distance in metres up to which there are shadows.</summary>
    public const float Ahead = 115;

    private const float Behind = 9;
    private const float Aside = 26;
    private const float Above = 7;

    private readonly GL m_Gl;
    private readonly uint m_Frame;
    private readonly uint m_Depth;

    public ShadowMap(GL gl)
    {
        m_Gl = gl;
        m_Depth = gl.GenTexture();
        FrameTextures.Bind(gl, FrameTextures.Picture, m_Depth);
        // 16 bits are precise enough: about 4 mm per step.
        gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.DepthComponent16, Width, Height, 0, PixelFormat.DepthComponent,
            PixelType.UnsignedShort, null);
        Sample(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        Sample(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Sample(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Sample(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        Sample(TextureParameterName.TextureCompareMode, GLEnum.CompareRefToTexture);
        Sample(TextureParameterName.TextureCompareFunc, GLEnum.Lequal);
        m_Frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_Frame);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, m_Depth, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    /// <summary>From world space to the map, with depth from 0 (near) to 1 (far).</summary>
    public Matrix4x4 Projection { get; private set; }

    /// <summary>Positions the map in front of the camera.</summary>
    public Frustum Fit(Vector3 eye, Vector3 forward, Vector3 sun)
    {
        var alongRoad = MathF.Abs(forward.Z) > 0.7f;
        var half = alongRoad ? new Vector3(Aside, Above, (Ahead + Behind) / 2) : new Vector3(50, Above, 50);
        var center = eye + (alongRoad ? new Vector3(0, 0, MathF.Sign(forward.Z) * (Ahead - Behind) / 2) : forward * 30);
        center.Y = 0;

        var across = Vector3.Normalize(Vector3.UnitZ - sun * sun.Z);
        var up = Vector3.Cross(sun, across);
        var halfWidth = Vector3.Dot(Vector3.Abs(across), half);
        var halfHeight = Vector3.Dot(Vector3.Abs(up), half);
        var texelWidth = halfWidth * 2 / Width;
        var texelHeight = halfHeight * 2 / Height;
        var x = MathF.Floor(Vector3.Dot(center, across) / texelWidth) * texelWidth;
        var y = MathF.Floor(Vector3.Dot(center, up) / texelHeight) * texelHeight;
        var depth = Vector3.Dot(center, -sun);
        var reach = Vector3.Dot(Vector3.Abs(sun), half);
        var view = new Matrix4x4(
            across.X, up.X, -sun.X, 0,
            across.Y, up.Y, -sun.Y, 0,
            across.Z, up.Z, -sun.Z, 0,
            -x, -y, -depth, 1);
        // Include distant objects towards the sun, because their shadows reach into the map.
        Projection = view * Matrix4x4.CreateOrthographicOffCenterLeftHanded(
            -halfWidth, halfWidth, -halfHeight, halfHeight, -reach - 60, reach + 10);
        return new Frustum(Projection, forward) { ShadowSlope = sun.Z / MathF.Max(sun.Y, 0.1f) };
    }

    public void Begin()
    {
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_Frame);
        m_Gl.Viewport(0, 0, Width, Height);
        m_Gl.Clear(ClearBufferMask.DepthBufferBit);
        m_Gl.Enable(EnableCap.PolygonOffsetFill);
        m_Gl.PolygonOffset(1.5f, 2);
        // Rocks even farther towards the sun must not be cut off, or their shadows would change while the camera moves.
        m_Gl.Enable(EnableCap.DepthClamp);
    }

    public void End()
    {
        m_Gl.Disable(EnableCap.PolygonOffsetFill);
        m_Gl.Disable(EnableCap.DepthClamp);
    }

    /// <summary>Must also be bound without sun, because the shaders always read the map.</summary>
    public void Bind() => FrameTextures.Bind(m_Gl, FrameTextures.ShadowMap, m_Depth);

    private void Sample(TextureParameterName name, GLEnum value) => m_Gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
}
