using Duneshift.Engine.Rendering;

namespace Duneshift.Engine.Drawing;

/// <summary>A picture that a camera draws: a mirror, a portrait, a car on a card.</summary>
public sealed class RenderTexture : Texture
{
    private Action<byte[]>? m_Reader;

    public RenderTexture(int width, int height, int samples = 1)
    {
        (Width, Height, Samples) = (width, height, samples);
        Repeats = false;
        HasMipmaps = false;
    }

    /// <summary>More than 1 smooths edges, at a price.</summary>
    public int Samples { get; }

    /// <summary>
    /// Keeps the light itself instead of finished colors: for mirrors, whose picture becomes part of the scene again.
    /// </summary>
    public bool HoldsLight { get; init; }

    /// <summary>
    /// Hands over the next finished picture: red, green, blue and alpha, a byte each, top row first. Without a window
    /// nothing is drawn and the call never comes.
    /// </summary>
    public void Read(Action<byte[]> reader) => m_Reader += reader;

    internal void HandOver(RenderTarget drawn)
    {
        if (m_Reader is not { } reader) return;
        m_Reader = null;
        reader(drawn.Read());
    }
}
