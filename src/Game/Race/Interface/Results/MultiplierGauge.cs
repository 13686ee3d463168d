using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>The dial of the multiplier game: five zones, the best of them narrow and short of the end.</summary>
public sealed class MultiplierGauge : Element
{
    private const float StartAngle = -138.75f;
    private const float EndAngle = 138;

    private static readonly float[] m_Edges = [0.139f, 0.496f, 0.608f, 0.736f, 0.8f, 1];
    private static readonly string[] m_Texts = ["2X", "3X", "2X", "5X", "2X"];

    public MultiplierGauge() => Size = new Vector2(460);

    /// <summary>Degrees clockwise from the top.</summary>
    public float Needle { get; set => Change(ref field, value); } = StartAngle;

    /// <summary>The zone under the needle, -1 for none.</summary>
    public int Zone { get; set => Change(ref field, value); } = -1;

    protected override void OnDraw(Painter painter)
    {
        var center = painter.Area.Center;
        var radius = painter.Area.Width / 2;
        painter.Circle(center, radius, Palette.Ink.WithAlpha(0.8f));
        painter.Arc(center, radius - 26, StartAngle - 90, EndAngle - StartAngle, Palette.Chalk.WithAlpha(0.12f), 26);
        for (var i = 0; i < m_Texts.Length; i++)
        {
            var (from, to) = (AngleOf(m_Edges[i]), AngleOf(m_Edges[i + 1]));
            var color = i == Zone ? Palette.Cyan : i == 3 ? Palette.Orange : i == 1 ? Palette.Gold : Palette.Chalk.WithAlpha(0.4f);
            painter.Arc(center, radius - 26, from - 90 + 0.8f, to - from - 1.6f, color, 26);
            var place = center + Way((from + to) / 2) * (radius - 78);
            painter.Caption(
                Area.Around(place, 80, 40), m_Texts[i], i == 3 ? TextSize.Balance : TextSize.Button, FontWeight.ExtraBold,
                i == Zone ? Palette.Cyan : Palette.Chalk, leans: true);
        }

        painter.Line(center, center + Way(Needle) * (radius - 112), Palette.Chalk, 9, hasRoundEnds: true);
        painter.Circle(center, 26, Palette.Orange);
        painter.Circle(center, 11, Palette.Ink);
    }

    private static float AngleOf(float share) => Maths.Lerp(StartAngle, EndAngle, share);

    private static Vector2 Way(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Maths.ToRadians);
        return new Vector2(sin, -cos);
    }
}
