using Duneshift.Engine.Rendering;

namespace Duneshift.Engine.Drawing;

/// <summary>A texture that a camera draws into: for mirrors, portraits and cars on cards.</summary>
public sealed class RenderTexture : Texture
{
    private Action<byte[]>? m_Reader;

    public RenderTexture(int width, int height, int samples = 1)
    {
        (Width, Height, Samples) = (width, height, samples);
        Repeats = false;
        HasMipmaps = false;
    }

    /// <summary>Samples per pixel. More than 1 smooths the edges, but takes longer.</summary>
    public int Samples { get; }

    /// <summary>Stores linear light instead of finished colors. For mirrors, whose picture is part of the scene.</summary>
    public bool HoldsLight { get; init; }

    /// <summary>
    /// Passes on the next finished picture: red, green, blue and alpha, one byte each, top row first. Without a window nothing is
    /// drawn, so the callback is never called.
    /// </summary>
    public void Read(Action<byte[]> reader) => m_Reader += reader;

    /// <summary>Whether a camera has drawn into it. Until then the interface doesn't show it, and in the scene it is black.</summary>
    internal bool HasPicture { get; set; }

    internal void HandOver(RenderTarget drawn)
    {
        HasPicture = true;
        if (!HoldsLight) ReadLater(Width, Height, drawn.Read);
        if (m_Reader is not { } reader) return;
        m_Reader = null;
        reader(drawn.Read());
    }
}
