/*
 * Draws an icon, a localized name and a number over a bar, where both the number and the filled
 * part come from Value.
 */
using System.Globalization;
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>A bar for one of a car's values.</summary>
public sealed class StatBar(Icon icon, string key) : Element
{
    /// <summary>0 to 1.</summary>
    public float Value { get; set => Change(ref field, value); }

    protected override void OnCreated() => Size = new Vector2(500, 60);

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Icon(icon, new Vector2(20, area.Center.Y), 34, Palette.Paper);
        var texts = new Area(60, 0, area.Width - 60, 36);
        painter.Caption(texts, Localization.Localize(key), TextSize.Button, FontWeight.Medium, Palette.Chalk, align: TextAlign.Left);
        // The number is a rounded percentage without its sign, so 0.734 is shown as 73.
        painter.Caption(
            texts, MathF.Round(Value * 100).ToString(CultureInfo.InvariantCulture), TextSize.Row, FontWeight.ExtraBold, Palette.Chalk, leans: true,
            align: TextAlign.Right);
        var bar = new Area(60, 44, area.Width - 60, 8);
        painter.Box(bar, Palette.Chalk.WithAlpha(0.18f), 4);
        // Clamped so that the filled part stays within its track. At the width of 500 the track is
        // 440 wide, and a value of 0.5 fills 220.
        painter.Box(bar with { Width = bar.Width * Maths.Clamp01(Value) }, Palette.Chalk, 4);
    }
}
