namespace Duneshift.Engine.Drawing;

/// <summary>A picture for materials and the interface.</summary>
public class Texture
{
    private byte[] m_Pixels = [];
    private Func<byte[]>? m_Read;

    public string Name { get; init; } = "";

    public int Width { get; protected set; }

    public int Height { get; protected set; }

    /// <summary>
    /// Red, green, blue and alpha, one byte each, top row first. Empty if the picture only exists on the graphics card.
    /// </summary>
    public byte[] Pixels
    {
        get
        {
            // Another thread may forget them meanwhile.
            var pixels = m_Pixels;
            return pixels.Length == 0 && m_Read != null ? m_Pixels = m_Read() : pixels;
        }

        protected set => m_Pixels = value;
    }

    /// <summary>True for sRGB colors, false for data such as normals and masks.</summary>
    public bool IsColor { get; init; } = true;

    public bool Repeats { get; init; } = true;

    public bool HasMipmaps { get; init; } = true;

    /// <summary>Changes whenever the pixels are replaced.</summary>
    internal int Version { get; private set; }

    /// <summary>True if the pixels must be read before they can be used.</summary>
    internal bool IsUnread => m_Pixels.Length == 0 && m_Read != null;

    /// <summary>The renderer's data for this texture on the graphics card.</summary>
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

    /// <summary>Sets a function that reads the pixels when they are needed, so that they don't take memory before.</summary>
    internal void ReadLater(int width, int height, Func<byte[]> read)
    {
        (Width, Height, m_Read, m_Pixels) = (width, height, read, []);
        Version++;
    }

    /// <summary>Frees the pixels if they can be read again, because the graphics card has its own copy.</summary>
    internal void ForgetPixels()
    {
        if (m_Read != null) m_Pixels = [];
    }
}
