using Duneshift.Engine.Hosting;
using Duneshift.Engine.Typography;

namespace Duneshift.Engine.Interface;

/// <summary>A number that changes many times a second. It is drawn digit by digit, so that no strings are allocated.</summary>
public class NumberLabel : Element
{
    private static readonly string[] m_Digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    static NumberLabel() => HostReset.Register(() => Point = ".");

    /// <summary>The decimal separator of the player's language.</summary>
    public static string Point { get; set; } = ".";

    public long Value { get; set => Change(ref field, value); }

    /// <summary>How many digits of the value are decimals: with 1, a value of 42 is shown as "4.2".</summary>
    public int Decimals { get; init; }

    /// <summary>Shown before the number, for example a plus.</summary>
    public string Prefix { get; set => Change(ref field, value); } = "";

    /// <summary>Shown after the number, for example a unit.</summary>
    public string Suffix { get; set => Change(ref field, value); } = "";

    public Color Color { get; set => Change(ref field, value); } = Palette.Chalk;

    public float FontSize { get; set => Change(ref field, value); } = TextSize.MainButton;

    public FontWeight Weight { get; set => Change(ref field, value); } = FontWeight.ExtraBold;

    public TextAlign Align { get; set => Change(ref field, value); }

    public bool Leans { get; set => Change(ref field, value); } = true;

    /// <summary>Width of a dark outline.</summary>
    public float Outline { get; set => Change(ref field, value); }

    protected internal override float Overhang => FontSize * 0.4f + Outline;

    protected internal override void OnDraw(Painter painter)
    {
        var digit = Lay("0");
        var gap = FontSize * 0.13f;
        var point = Decimals > 0 ? Lay(Point) : null;
        var count = 1 + Decimals;
        while (Math.Abs(Value) >= Power(count)) count++;
        var before = Value < 0 ? "-" : Prefix;
        var prefix = before.Length > 0 ? Lay(before) : null;
        var suffix = Suffix.Length > 0 ? Lay(Suffix) : null;
        var width = (prefix?.Width ?? 0) + count * digit.Width + (count - Decimals - 1) / 3 * gap
            + (point?.Width ?? 0) + (suffix?.Width ?? 0);
        var x = Align switch
        {
            TextAlign.Center => (painter.Area.Width - width) / 2,
            TextAlign.Right => painter.Area.Width - width,
            _ => 0,
        };
        var y = (painter.Area.Height - digit.Height) / 2;
        var color = Outline > 0 ? Color with { A = 255 } : Color;
        // Draw it as a group: otherwise the outline would shine through transparent digits.
        if (Outline > 0) painter.BeginGroup(Color.A / 255f, Overhang);
        if (prefix != null)
        {
            painter.Text(prefix, new Vector2(x, y), color, Outline);
            x += prefix.Width;
        }

        for (var left = count; left > 0; left--)
        {
            var number = (int)(Math.Abs(Value) / Power(left - 1) % 10);
            painter.Text(Lay(m_Digits[number]), new Vector2(x, y), color, Outline);
            x += digit.Width;
            var behind = left - 1 - Decimals;
            if (behind > 0 && behind % 3 == 0) x += gap;
            if (behind != 0 || point == null) continue;
            painter.Text(point, new Vector2(x, y), color, Outline);
            x += point.Width;
        }

        if (suffix != null) painter.Text(suffix, new Vector2(x, y), color, Outline);
        if (Outline > 0) painter.EndGroup();
    }

    private static long Power(int exponent)
    {
        var power = 1L;
        for (var i = 0; i < exponent; i++) power *= 10;
        return power;
    }

    private TextLayout Lay(string text) => Texts.Lay(text, new TextFormat(FontSize, Weight, Leans));
}
