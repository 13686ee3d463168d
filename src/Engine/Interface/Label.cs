using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>A text whose capitals are centered in the element's height.</summary>
public class Label : Element, IHasText
{
    private double m_ShownSince;

    public Label() { }

    public Label(string text) => Text = text;

    /// <summary>Can contain tags, see <see cref="RichText"/>. Escape text from outside.</summary>
    public string Text
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            m_ShownSince = Clock.Real;
            Touch();
        }
    } = "";

    public Color Color { get; set => Change(ref field, value); } = Palette.Chalk;

    public float FontSize { get; set => Change(ref field, value); } = TextSize.Row;

    public FontWeight Weight { get; set => Change(ref field, value); } = FontWeight.Medium;

    public TextAlign Align { get; set => Change(ref field, value); } = TextAlign.Left;

    /// <summary>Vertical position of the text in the element: 0 for the top, 1 for the bottom.</summary>
    public float AlignDown { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>Slanted, for everything that moves the player forward.</summary>
    public bool Leans { get; set => Change(ref field, value); }

    public float Tracking { get; set => Change(ref field, value); }

    /// <summary>Wraps the text at the element's width instead of shrinking it.</summary>
    public bool Wraps { get; set => Change(ref field, value); }

    public int MaxLines { get; set => Change(ref field, value); }

    /// <summary>Adds a thin gap between thousands.</summary>
    public bool GroupsDigits { get; set => Change(ref field, value); }

    /// <summary>Width of a dark outline, for text over the 3D picture.</summary>
    public float Outline { get; set => Change(ref field, value); }

    /// <summary>Width and height of the text at its full size.</summary>
    public Vector2 TextExtent
    {
        get
        {
            var layout = Lay(Wraps ? Width : 0);
            return new Vector2(layout.Width, layout.Height);
        }
    }

    protected internal override float Overhang => FontSize * 0.4f + Outline;

    protected internal override void OnFrame()
    {
        if (Text.AsSpan().IndexOfAny('<', '{') >= 0 && Lay(Wraps ? Width : 0).HasEffects) Touch();
    }

    protected internal override void OnDraw(Painter painter)
    {
        if (Text.Length == 0) return;
        var area = painter.Area;
        var layout = Lay(Wraps ? area.Width : 0);
        // Shrink text that is too wide, unless the element has no width of its own.
        var scale = area.Width > 0 && !Wraps ? MathF.Min(1, area.Width / layout.Width) : 1;
        if (Wraps && area.Height > 0) scale = MathF.Min(scale, MathF.Max(0.6f, area.Height / layout.Height));
        var width = (Wraps ? area.Width : layout.Width) * scale;
        var x = Align switch
        {
            TextAlign.Center => (area.Width - width) / 2,
            TextAlign.Right => area.Width - width,
            _ => 0,
        };
        var y = (area.Height - layout.Height * scale) * AlignDown;
        if (scale < 1) painter.Transform(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(x, y));
        painter.Text(layout, scale < 1 ? Vector2.Zero : new Vector2(x, y), Color, Outline, (float)(Clock.Real - m_ShownSince));
        if (scale < 1) painter.EndTransform();
    }

    /// <summary>Uses a smaller font if a word would have to be split, down to a size that is still readable.</summary>
    private TextLayout Lay(float wrapsAt)
    {
        for (var size = FontSize;; size -= 1)
        {
            var layout = Texts.Lay(Text, new TextFormat(
                size, Weight, Leans, Tracking, wrapsAt, MaxLines, Align: Align, GroupsDigits: GroupsDigits));
            if (!layout.TearsWord || size <= 0.7f * FontSize) return layout;
        }
    }
}
