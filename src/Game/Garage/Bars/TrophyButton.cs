using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Garage;

/// <summary>The player's trophies; a press opens the leaderboard.</summary>
public sealed class TrophyButton : Pressable
{
    /// <summary>The distance to the balances beside it.</summary>
    private const float Gap = 20;

    private const float SideMargin = 12;

    private readonly Balance m_TrophyText;

    public TrophyButton() => Add(m_TrophyText = new Balance(Icons.Trophy, Palette.Chalk) { Dock = Anchor.Left });

    public void RefreshGui()
    {
        m_TrophyText.Total = OnlineServicePF.MyTrophy;
        // The button needs its width before the number is laid out.
        m_TrophyText.Arrange();
    }

    protected override float Overhang => SideMargin + 2;

    protected override void OnArrange() => Size = new Vector2(m_TrophyText.Size.X + Gap, Measure.Target);

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area.Inset(new Edges(-SideMargin, 4, Gap - SideMargin, 4));
        painter.Box(area, Palette.Chalk.WithAlpha(0.1f * Hover));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
    }
}
