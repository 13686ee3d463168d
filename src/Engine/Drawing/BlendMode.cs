namespace Duneshift.Engine.Drawing;

public enum BlendMode
{
    Opaque,

    /// <summary>Opaque, with holes where alpha is low.</summary>
    Cutout,

    /// <summary>Transparent by alpha, including the highlights.</summary>
    Fade,

    /// <summary>Like <see cref="Fade"/>, but only the nearest surface is visible, not the inside or the far side.</summary>
    Ghost,

    /// <summary>Transparent by alpha, but highlights stay bright, as on glass.</summary>
    Transparent,

    /// <summary>Adds its light to the background.</summary>
    Additive,
}
