using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>The dial of the multiplier game: five zones, the best of them narrow and short of the end.</summary>
public sealed class MultiplierGauge : Element
{
    public MultiplierGauge() => Size = new Vector2(460);

    /// <summary>Degrees clockwise from the top.</summary>
    public float Needle { get; set => Change(ref field, value); } = MultiplierPanelIndicator.AngleOf(0);

    /// <summary>The zone under the needle, -1 for none.</summary>
    public int Zone { get; set => Change(ref field, value); } = -1;

    protected override void OnDraw(Painter painter)
    {
        var center = painter.Area.Center;
        var radius = painter.Area.Width / 2;
        painter.Circle(center, radius, Palette.Ink.WithAlpha(0.8f));
        DrawZone(painter, 0, 1, Palette.Chalk.WithAlpha(0.12f), gap: 0);
        var zones = MultiplierPanelIndicator.Zones;
        for (var i = 0; i < zones.Count; i++)
        {
            var (start, multiplier) = zones[i];
            var end = i + 1 < zones.Count ? zones[i + 1].Above : 1;
            var color = multiplier switch { 5 => Palette.Orange, 3 => Palette.Gold, _ => Palette.Chalk.WithAlpha(0.4f) };
            DrawZone(painter, start, end, i == Zone ? Palette.Cyan : color, gap: 0.8f);
            var place = center + Way(MultiplierPanelIndicator.AngleOf((start + end) / 2)) * (radius - 78);
            painter.Caption(
                Area.Around(place, 80, 40), $"{multiplier}X", multiplier == 5 ? TextSize.Balance : TextSize.Button, FontWeight.ExtraBold,
                i == Zone ? Palette.Cyan : Palette.Chalk, leans: true);
        }

        painter.Line(center, center + Way(Needle) * (radius - 112), Palette.Chalk, 9, hasRoundEnds: true);
        painter.Circle(center, 26, Palette.Orange);
        painter.Circle(center, 11, Palette.Ink);
    }

    /// <param name="gap">Degrees that stay free at both ends.</param>
    private static void DrawZone(Painter painter, double start, double end, Color color, float gap)
    {
        var (from, to) = (MultiplierPanelIndicator.AngleOf(start), MultiplierPanelIndicator.AngleOf(end));
        painter.Arc(painter.Area.Center, painter.Area.Width / 2 - 26, from - 90 + gap, to - from - 2 * gap, color, 26);
    }

    private static Vector2 Way(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Maths.ToRadians);
        return new Vector2(sin, -cos);
    }
}
