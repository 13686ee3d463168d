namespace Duneshift.Engine.Drawing;

/// <summary>A picture that a camera draws: a mirror, a portrait, a car on a card.</summary>
public sealed class RenderTexture : Texture
{
    public RenderTexture(int width, int height, int samples = 1)
    {
        (Width, Height, Samples) = (width, height, samples);
        Repeats = false;
        HasMipmaps = false;
    }

    /// <summary>More than 1 smooths edges, at a price.</summary>
    public int Samples { get; }
}
