using Duneshift.Engine.Drawing;
using Silk.NET.OpenGL;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>Sends textures to the graphics card when they are first used and whenever their pixels change.</summary>
internal sealed class TextureStore(GL gl)
{
    private readonly GL m_Gl = gl;

    private readonly GLEnum m_Shrunk = SoftwareDrawing.Shrunk(gl);

    private readonly Texture m_White = Texture.FromPixels("White", 1, 1, [255, 255, 255, 255]);

    private readonly List<WeakReference<Texture>> m_Sent = [];

    public void Bind(int unit, Texture? texture) => FrameTextures.Bind(m_Gl, unit, NumberOf(texture ?? m_White));

    /// <summary>
    /// Gets a texture ready in two steps, because a large one would take longer than a picture. Returns true after the last one.
    /// </summary>
    public bool Prepare(Texture texture)
    {
        var upload = UploadOf(texture);
        if (upload.Version != texture.Version)
        {
            Send(texture, upload);
            return !texture.HasMipmaps;
        }

        if (upload.LacksMipmaps) MakeMipmaps(upload);
        return true;
    }

    /// <summary>
    /// Reads the pictures of a new scene in parallel. Otherwise they would be read one after the other as they are drawn.
    /// </summary>
    public static void ReadAhead(ReadOnlySpan<Renderer> renderers) => Parallel.ForEach(FindUnread(renderers), texture => _ = texture.Pixels);

    /// <summary>The pictures that must be read before these objects can be drawn.</summary>
    public static HashSet<Texture> FindUnread(ReadOnlySpan<Renderer> renderers)
    {
        var missing = new HashSet<Texture>();
        foreach (var renderer in renderers)
            foreach (var material in renderer.Materials)
                missing.UnionWith(material.Textures.Values.Where(texture => texture is { IsUnread: true, Uploaded: null })!);
        return missing;
    }

    public RenderTarget TargetOf(RenderTexture texture)
    {
        if (texture.Uploaded is RenderTarget target && target.Gl == m_Gl) return target;
        var format = texture.HoldsLight ? InternalFormat.R11fG11fB10f : InternalFormat.Rgba8;
        target = new RenderTarget(m_Gl, texture.Width, texture.Height, format, hasDepth: texture.HoldsLight);
        texture.Uploaded = target;
        if (!texture.HoldsLight) target.MakeSmaller();
        return target;
    }

    /// <summary>Call it when another scene begins, to find out which textures it uses.</summary>
    public void BeginScene()
    {
        foreach (var sent in m_Sent)
            if (sent.TryGetTarget(out var texture) && texture.Uploaded is Upload upload) upload.IsUsed = false;
    }

    /// <summary>
    /// Takes textures from the graphics card that the current scene doesn't use, such as plants of another season. The packs keep
    /// them, and they are sent again when they are needed.
    /// </summary>
    public void FreeUnused(ReadOnlySpan<Renderer> renderers)
    {
        foreach (var renderer in renderers)
            foreach (var material in renderer.Materials)
                foreach (var texture in material.Textures.Values)
                    if (texture?.Uploaded is Upload upload) upload.IsUsed = true;
        m_Sent.RemoveAll(sent =>
        {
            if (!sent.TryGetTarget(out var texture) || texture.Uploaded is not Upload upload) return true;
            if (upload.IsUsed) return false;
            texture.Uploaded = null;
            upload.Free();
            return true;
        });
    }

    private uint NumberOf(Texture texture)
    {
        if (texture is RenderTexture target) return TargetOf(target).Color;
        var upload = UploadOf(texture);
        if (upload.Version != texture.Version) Send(texture, upload);
        if (upload.LacksMipmaps) MakeMipmaps(upload);
        return upload.Number;
    }

    private Upload UploadOf(Texture texture)
    {
        if (texture.Uploaded is not Upload upload || upload.Store != this)
        {
            texture.Uploaded = upload = new Upload(this, m_Gl.GenTexture());
            m_Sent.Add(new WeakReference<Texture>(texture));
        }

        upload.IsUsed = true;
        return upload;
    }

    private unsafe void Send(Texture texture, Upload upload)
    {
        upload.Version = texture.Version;
        FrameTextures.Bind(m_Gl, FrameTextures.Picture, upload.Number);
        var format = texture.IsColor ? InternalFormat.Srgb8Alpha8 : InternalFormat.Rgba8;
        fixed (byte* pixels = texture.Pixels)
        {
            m_Gl.TexImage2D(
                TextureTarget.Texture2D, 0, format, (uint)texture.Width, (uint)texture.Height, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        }

        texture.ForgetPixels();
        upload.LacksMipmaps = texture.HasMipmaps;
        Sample(TextureParameterName.TextureMinFilter, texture.HasMipmaps ? m_Shrunk : GLEnum.Linear);
        Sample(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        var wrap = texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge;
        Sample(TextureParameterName.TextureWrapS, wrap);
        Sample(TextureParameterName.TextureWrapT, wrap);
    }

    private void MakeMipmaps(Upload upload)
    {
        upload.LacksMipmaps = false;
        FrameTextures.Bind(m_Gl, FrameTextures.Picture, upload.Number);
        m_Gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    private void Sample(TextureParameterName name, GLEnum value) => m_Gl.TexParameter(TextureTarget.Texture2D, name, (int)value);

    private sealed class Upload(TextureStore store, uint number)
    {
        ~Upload() => Leftovers.Add(Store.m_Gl, () => Store.m_Gl.DeleteTexture(Number));

        public TextureStore Store { get; } = store;

        public uint Number { get; } = number;

        public int Version { get; set; } = -1;

        public bool LacksMipmaps { get; set; }

        /// <summary>Whether it was used in the current scene.</summary>
        public bool IsUsed { get; set; }

        public void Free()
        {
            GC.SuppressFinalize(this);
            Store.m_Gl.DeleteTexture(Number);
        }
    }
}
