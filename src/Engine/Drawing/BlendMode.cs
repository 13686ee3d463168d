namespace Duneshift.Engine.Drawing;

public enum BlendMode
{
    Opaque,

    /// <summary>Opaque with holes where alpha is low.</summary>
    Cutout,

    /// <summary>Wholly faded by alpha, highlights included.</summary>
    Fade,

    /// <summary>Faded too, but as one solid thing: its near side hides its inside and its far side.</summary>
    Ghost,

    /// <summary>See-through by alpha, but highlights stay bright, as on glass.</summary>
    Transparent,

    /// <summary>Adds its light to what is behind it.</summary>
    Additive,
}
