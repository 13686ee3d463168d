namespace Duneshift.Engine.Drawing;

/// <summary>A picture for materials and the interface.</summary>
public class Texture
{
    private byte[] m_Pixels = [];
    private Func<byte[]>? m_Read;

    public string Name { get; init; } = "";

    public int Width { get; protected set; }

    public int Height { get; protected set; }

    /// <summary>Red, green, blue, alpha, a byte each, top row first. Empty for what only the graphics card knows.</summary>
    public byte[] Pixels
    {
        get => m_Pixels.Length == 0 && m_Read != null ? m_Pixels = m_Read() : m_Pixels;
        protected set => m_Pixels = value;
    }

    /// <summary>True for colors as seen on a screen, false for data such as normals and masks.</summary>
    public bool IsColor { get; init; } = true;

    public bool Repeats { get; init; } = true;

    public bool HasMipmaps { get; init; } = true;

    /// <summary>Grows when the pixels were replaced.</summary>
    internal int Version { get; private set; }

    /// <summary>Its pixels have to be read before they can be used.</summary>
    internal bool IsUnread => m_Pixels.Length == 0 && m_Read != null;

    /// <summary>What the renderer keeps for this texture on the graphics card.</summary>
    internal object? Uploaded { get; set; }

    public static Texture FromPixels(string name, int width, int height, byte[] pixels, bool isColor = true)
    {
        var texture = new Texture { Name = name, IsColor = isColor };
        texture.Replace(width, height, pixels);
        return texture;
    }

    public void Replace(int width, int height, byte[] pixels)
    {
        if (pixels.Length != width * height * 4) throw new ArgumentException("Four bytes a pixel are expected.", nameof(pixels));
        (Width, Height, Pixels) = (width, height, pixels);
        m_Read = null;
        Version++;
    }

    /// <summary>Needs memory for its pixels only while somebody works with them.</summary>
    internal void ReadLater(int width, int height, Func<byte[]> read) => (Width, Height, m_Read) = (width, height, read);

    /// <summary>Pixels that can be read again need no memory while only the graphics card draws them.</summary>
    internal void ForgetPixels()
    {
        if (m_Read != null) m_Pixels = [];
    }
}
