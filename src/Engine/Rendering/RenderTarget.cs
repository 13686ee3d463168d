using System.Diagnostics.CodeAnalysis;
using Silk.NET.OpenGL;

namespace Duneshift.Engine.Rendering;

/// <summary>A texture that can be drawn into, with a depth buffer.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint m_Frame;
    private readonly uint m_Depth;
    private readonly uint m_SmoothFrame;
    private readonly uint m_SmoothColor;

    /// <param name="width">In pixels. 0 counts as 1, because a share of a very low window may round to nothing.</param>
    public RenderTarget(GL gl, int width, int height, InternalFormat format, int samples = 1, bool hasDepth = true)
    {
        (Gl, Width, Height) = (gl, Math.Max(1, width), Math.Max(1, height));
        Color = gl.GenTexture();
        // Use this unit, so that the others keep the frame's textures.
        FrameTextures.Bind(gl, FrameTextures.Picture, Color);
        // A format without a size gets the layout of these pixels. This is the one that windows use, which some drivers copy much
        // faster.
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

    /// <summary>The filter for mipmaps, if the picture has any.</summary>
    public GLEnum Shrunk
    {
        init => Sample(TextureParameterName.TextureMinFilter, value);
    }

    /// <summary>Whether the picture repeats horizontally.</summary>
    public bool RepeatsAcross
    {
        init => Sample(TextureParameterName.TextureWrapS, value ? GLEnum.Repeat : GLEnum.ClampToEdge);
    }

    public int Width { get; }

    public int Height { get; }

    public uint Color { get; }

    /// <summary>False if a new target must be created, because there is none yet or the size is different.</summary>
    public static bool Fits([NotNullWhen(true)] RenderTarget? target, int width, int height) =>
        target != null && target.Width == Math.Max(1, width) && target.Height == Math.Max(1, height);

    public void Begin()
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_SmoothFrame != 0 ? m_SmoothFrame : m_Frame);
        Gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Resolves a multisampled picture into its texture.</summary>
    public void End()
    {
        if (m_SmoothFrame == 0) return;
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_SmoothFrame);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, m_Frame);
        Gl.BlitFramebuffer(
            0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>Creates the mipmaps by averaging.</summary>
    public void MakeSmaller()
    {
        FrameTextures.Bind(Gl, FrameTextures.Picture, Color);
        Gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    /// <summary>Creates the mipmaps by drawing each with a pass that reads the previous one.</summary>
    /// <param name="pass">Receives the size of a pixel in the picture that it reads.</param>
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

    /// <summary>Copies a part of the picture, flipped vertically, into another one of the same size or into the window.</summary>
    public void TurnInto(RenderTarget? other, in PixelArea part)
    {
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_Frame);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, other?.m_Frame ?? 0);
        var (right, top) = (part.Left + part.Width, part.Bottom + part.Height);
        Gl.BlitFramebuffer(
            part.Left, part.Bottom, right, top, part.Left, Height - part.Bottom, right, Height - top,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>Copies the window into it, with the top row first.</summary>
    public void TakeWindow()
    {
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, m_Frame);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, Height, Width, 0, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>Red, green, blue and alpha, top row first.</summary>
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
