using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>An amount with an icon before it, such as a stake, a prize or trophies.</summary>
public sealed class Sum : Element
{
    private const float SignShare = 0.78f;

    public Icon Icon { get; init; } = Icons.Coin;

    public Color IconColor { get; set => Change(ref field, value); } = Palette.Gold;

    public Color Color { get; set => Change(ref field, value); } = Palette.Gold;

    public float FontSize { get; init; } = TextSize.MainButton;

    public bool Leans { get; init; } = true;

    public TextAlign Align { get; init; }

    /// <summary>Text before the number, such as a plus.</summary>
    public string Prefix { get; init; } = "";

    public int Value { get; set => Change(ref field, value); }

    /// <summary>The icon's distance from the middle.</summary>
    public float SignX
    {
        get
        {
            var number = Texts.Lay($"{Prefix}{Value}", new TextFormat(FontSize, FontWeight.ExtraBold, Leans, GroupsDigits: true)).Width;
            var (sign, gap) = (SignShare * FontSize, GapOf(FontSize, Leans));
            var width = MathF.Min(Width, sign + gap + number);
            var left = Align switch { TextAlign.Center => -width / 2, TextAlign.Right => Width / 2 - width, _ => -Width / 2 };
            return left + sign / 2;
        }
    }

    protected override float Overhang => FontSize * 0.4f;

    /// <summary>The icon and color of a currency.</summary>
    public static (Icon Sign, Color Color) Money(bool inDiamonds) => inDiamonds ? (Icons.Diamond, Palette.Gem) : (Icons.Coin, Palette.Gold);

    /// <summary>Draws an amount with its icon, and shrinks it to fit into the area.</summary>
    public static void Draw(Painter painter, in Area area, Icon icon, Color iconColor, string text, Color color, float fontSize,
        TextAlign align = TextAlign.Left, bool leans = true)
    {
        var line = Texts.Lay(text, new TextFormat(fontSize, FontWeight.ExtraBold, leans, GroupsDigits: true));
        var sign = SignShare * fontSize;
        var gap = GapOf(fontSize, leans);
        var width = sign + gap + line.Width;
        var scale = MathF.Min(1, area.Width / width);
        var left = align switch
        {
            TextAlign.Center => area.Center.X - width * scale / 2,
            TextAlign.Right => area.Right - width * scale,
            _ => area.X,
        };
        painter.Transform(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(left, area.Center.Y));
        painter.Icon(icon, new Vector2(sign / 2, 0), sign, iconColor);
        painter.Text(line, new Vector2(sign + gap, -line.Height / 2), color);
        painter.EndTransform();
    }

    /// <summary>A slanted digit begins further to the right than its box.</summary>
    private static float GapOf(float fontSize, bool leans) => fontSize * (leans ? 0.13f : 0.26f);

    protected override void OnDraw(Painter painter) =>
        Draw(painter, painter.Area, Icon, IconColor, $"{Prefix}{Value}", Color, FontSize, Align, Leans);
}
