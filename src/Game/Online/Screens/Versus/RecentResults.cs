using Duneshift.Engine.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>How a racer's last races ended, the newest first.</summary>
public sealed class RecentResults : Element
{
    public const int Races = 5;

    private const float MarkSize = 30;
    private const float Step = 35;

    private int m_Results = -1;
    private int m_Count;

    public RecentResults() => Size = new Vector2((Races - 1) * Step + MarkSize, MarkSize);

    /// <param name="results">Bit i is set when the last but i race was won; -1 when nothing is known.</param>
    /// <param name="count">So many races there were.</param>
    public void Show(int results, int count)
    {
        (m_Results, m_Count) = (results, results < 0 ? 0 : Math.Clamp(count, 0, Races));
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        for (var i = 0; i < Races; i++)
        {
            var center = new Vector2(MarkSize / 2 + i * Step, MarkSize / 2);
            if (i >= m_Count)
            {
                painter.Circle(center, MarkSize / 2 - 1, Palette.Chalk.WithAlpha(0.12f));
                continue;
            }

            var isWon = (m_Results >> i & 1) == 1;
            var color = isWon ? Palette.Green : Palette.Red;
            painter.Circle(center, MarkSize / 2 - 1, color.WithAlpha(0.3f));
            painter.Icon(isWon ? Icons.Check : Icons.Close, center, 17, color);
        }
    }
}
