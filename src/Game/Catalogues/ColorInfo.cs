using Duneshift.Engine;

namespace Duneshift.Game.Catalogues;

/// <summary>A paint.</summary>
public sealed class ColorInfo
{
    /// <summary>The paint's key, stored with each car that the player owns.</summary>
    public string Name { get; set; } = "";

    public PaintFinish Finish { get; set; }

    /// <summary>Whether the button shows <see cref="IconColor"/> in place of the body's color.</summary>
    public bool DefineIconColor { get; set; }

    public Color IconColor { get; set; }

    public Color MainColor { get; set; }

    /// <summary>The color where the body is seen at a flat angle.</summary>
    public Color OuterColor { get; set; }

    public float OuterGloss { get; set; }

    /// <summary>The color where the body faces the viewer.</summary>
    public Color InnerColor { get; set; }

    public float InnerGloss { get; set; }

    public float Highlight { get; set; }
}
