using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Interface;

/// <summary>A colored area, an icon or a picture. It can be shown partly, for example as a progress bar.</summary>
public class Image : Element
{
    /// <summary>The color of the area, or the tint of the picture or icon.</summary>
    public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The picture. Without one and without an icon, the area is filled with the color.</summary>
    public Texture? Texture { get; set => Change(ref field, value); }

    public Icon? Icon { get; set => Change(ref field, value); }

    /// <summary>Keeps the picture's aspect ratio.</summary>
    public bool KeepsAspect { get; set => Change(ref field, value); }

    /// <summary>Fills the whole element and crops what doesn't fit.</summary>
    public bool Covers { get; set => Change(ref field, value); }

    /// <summary>Borders of the picture, in its pixels, that aren't stretched.</summary>
    public Edges? Slices { get; set => Change(ref field, value); }

    public float Radius { get; set => Change(ref field, value); }

    public ImageFill FillKind { get; set => Change(ref field, value); }

    /// <summary>How much of the image is shown, 0 to 1, unless it is <see cref="ImageFill.Whole"/>.</summary>
    public float FillAmount { get; set => Change(ref field, Maths.Clamp01(value)); } = 1;

    protected internal override void OnFrame()
    {
        if (Texture is RenderTexture) Touch();
    }

    protected internal override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        if (area.IsEmpty || FillAmount <= 0) return;
        var isPart = FillKind != ImageFill.Whole && FillAmount < 1;
        if (isPart) painter.ClipShare(area, FillKind, FillAmount);
        if (Radius > 0 && Texture != null) painter.Clip(area, Radius);
        if (Icon != null) painter.Icon(Icon, area.Center, MathF.Min(area.Width, area.Height), Color);
        else if (Texture != null) painter.Picture(Texture, area, Color, KeepsAspect, Covers, Slices);
        else painter.Box(area, Color, Radius);
        if (Radius > 0 && Texture != null) painter.EndClip();
        if (isPart) painter.EndClip();
    }
}
