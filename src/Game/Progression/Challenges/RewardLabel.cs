using System.Globalization;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>What there is to win, in signs and numbers; a hidden reward only shows its wrapping.</summary>
public sealed class RewardLabel : Element
{
    private IReadOnlyList<TitleDailyRewardView> m_Views = [];

    public RewardLabel() => Size = new Vector2(236, 52);

    public void Show(IReadOnlyList<TitleDailyRewardView> views)
    {
        m_Views = views;
        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        if (m_Views.Count == 0) return;
        var parts = m_Views[0].IsHidden ? 1 : Math.Min(2, m_Views.Count);
        var width = painter.Area.Width / parts;
        for (var i = 0; i < parts; i++)
        {
            var view = m_Views[i];
            var (sign, color) = view switch
            {
                { IsHidden: true } or { Type: "Item" } => (Icons.Gift, Palette.Orange),
                { Type: "Fuel" } => (Icons.Fuel, Palette.Gold),
                { Code: Currency.Coins } => (Icons.Coin, Palette.Gold),
                _ => (Icons.Diamond, Palette.Gem),
            };
            var amount = sign == Icons.Gift ? "" : view.Amount.ToString(CultureInfo.InvariantCulture);
            painter.Caption(
                new Area(i * width, 0, width, painter.Area.Height), amount, TextSize.Balance, FontWeight.Bold, Palette.Chalk, sign, color,
                align: TextAlign.Left);
        }
    }
}
