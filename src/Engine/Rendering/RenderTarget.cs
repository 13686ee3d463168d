using System.Diagnostics.CodeAnalysis;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>A picture on the graphics card that can be drawn into, with depth.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint m_Frame;
    private readonly uint m_Depth;
    private readonly uint m_SmoothFrame;
    private readonly uint m_SmoothColor;

    /// <param name="width">In pixels; a window may be so low that a share of it would be none at all.</param>
    public RenderTarget(GL gl, int width, int height, InternalFormat format, int samples = 1, bool hasDepth = true)
    {
        (Gl, Width, Height) = (gl, Math.Max(1, width), Math.Max(1, height));
        Color = gl.GenTexture();
        // The units of the frame's own textures must keep what they hold.
        FrameTextures.Bind(gl, FrameTextures.Picture, Color);
        // A format without a size takes on the order of these pixels, which is that of windows: some drivers copy it far quicker.
        var order = format == InternalFormat.Rgba ? PixelFormat.Bgra : PixelFormat.Rgba;
        gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)Width, (uint)Height, 0, order, PixelType.UnsignedByte, null);
        foreach (var (name, value) in m_Sampling) gl.TexParameter(TextureTarget.Texture2D, name, (int)value);

        m_Frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_Frame);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Color, 0);
        if (samples > 1)
        {
            m_SmoothFrame = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_SmoothFrame);
            m_SmoothColor = AddBuffer(format, FramebufferAttachment.ColorAttachment0, samples);
        }

        if (hasDepth) m_Depth = AddBuffer(InternalFormat.DepthComponent24, FramebufferAttachment.DepthAttachment, samples);
    }

    ~RenderTarget() => Leftovers.Add(Gl, Dispose);

    private static readonly (TextureParameterName, GLEnum)[] m_Sampling =
    [
        (TextureParameterName.TextureMinFilter, GLEnum.Linear),
        (TextureParameterName.TextureMagFilter, GLEnum.Linear),
        (TextureParameterName.TextureWrapS, GLEnum.ClampToEdge),
        (TextureParameterName.TextureWrapT, GLEnum.ClampToEdge),
    ];

    public GL Gl { get; }

    /// <summary>How its smaller sizes are read, for pictures that have some.</summary>
    public GLEnum Shrunk
    {
        init => Sample(TextureParameterName.TextureMinFilter, value);
    }

    /// <summary>The left edge continues the right one.</summary>
    public bool RepeatsAcross
    {
        init => Sample(TextureParameterName.TextureWrapS, value ? GLEnum.Repeat : GLEnum.ClampToEdge);
    }

    public int Width { get; }

    public int Height { get; }

    public uint Color { get; }

    /// <summary>False when another one has to take its place: for a window of another size, or as there is none yet.</summary>
    public static bool Fits([NotNullWhen(true)] RenderTarget? target, int width, int height) =>
        target != null && target.Width == Math.Max(1, width) && target.Height == Math.Max(1, height);

    public void Begin()
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_SmoothFrame != 0 ? m_SmoothFrame : m_Frame);
        Gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Averages the samples of a smoothed target into its texture.</summary>
    public void End()
    {
        if (m_SmoothFrame == 0) return;
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_SmoothFrame);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, m_Frame);
        Gl.BlitFramebuffer(
            0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>Makes the picture's smaller sizes as plain means of it.</summary>
    public void MakeSmaller()
    {
        FrameTextures.Bind(Gl, FrameTextures.Picture, Color);
        Gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    /// <summary>Makes the picture's smaller sizes, each by a pass over the one before.</summary>
    /// <param name="pass">Gets the size of a pixel of the picture that it reads.</param>
    public void MakeSmaller(Action<Vector2> pass)
    {
        MakeSmaller();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_Frame);
        for (var level = 1; Math.Min(Width, Height) >> level > 0; level++)
        {
            Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureBaseLevel, level - 1);
            Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, level - 1);
            Draw(level);
            Gl.Viewport(0, 0, (uint)(Width >> level), (uint)(Height >> level));
            pass(new Vector2(1f / (Width >> (level - 1)), 1f / (Height >> (level - 1))));
        }

        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureBaseLevel, 0);
        Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 1000);
        Draw(0);

        void Draw(int level) => Gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Color, level);
    }

    /// <summary>Copies a part of the picture upside down into another one of the same size, or into the window.</summary>
    public void TurnInto(RenderTarget? other, in PixelArea part)
    {
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_Frame);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, other?.m_Frame ?? 0);
        var (right, top) = (part.Left + part.Width, part.Bottom + part.Height);
        Gl.BlitFramebuffer(
            part.Left, part.Bottom, right, top, part.Left, Height - part.Bottom, right, Height - top,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>Red, green, blue, alpha, top row first.</summary>
    public byte[] Read()
    {
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_Frame);
        return PixelReader.Read(Gl, Width, Height);
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Gl.DeleteTexture(Color);
        Gl.DeleteFramebuffer(m_Frame);
        if (m_Depth != 0) Gl.DeleteRenderbuffer(m_Depth);
        if (m_SmoothFrame == 0) return;
        Gl.DeleteFramebuffer(m_SmoothFrame);
        Gl.DeleteRenderbuffer(m_SmoothColor);
    }

    private void Sample(TextureParameterName name, GLEnum value)
    {
        FrameTextures.Bind(Gl, FrameTextures.Picture, Color);
        Gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }

    private uint AddBuffer(InternalFormat format, FramebufferAttachment attachment, int samples)
    {
        var buffer = Gl.GenRenderbuffer();
        Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        Gl.RenderbufferStorageMultisample(
            RenderbufferTarget.Renderbuffer, samples > 1 ? (uint)samples : 0, format, (uint)Width, (uint)Height);
        Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, attachment, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
