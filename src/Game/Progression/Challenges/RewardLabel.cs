/*
 * Draws up to two rewards next to each other, each as an icon with its amount. Show stores the
 * rewards and asks for a redraw, and OnDraw divides the width by the length of each text, so that
 * a long number gets more room than a short one.
 */
using System.Globalization;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>Shows rewards as icons and numbers. A hidden reward is shown as a wrapped gift.</summary>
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
        // The next line reads the first reward, so an empty list must end here.
        if (m_Views.Count == 0) return;
        // If the first reward is hidden, only the gift is drawn, so that a second reward does not
        // give the surprise away.
        var parts = m_Views.Take(m_Views[0].IsHidden ? 1 : 2).ToList();
        var lengths = parts.Sum(LengthOf);
        var size = parts.Count > 1 ? TextSize.Row : TextSize.Balance;
        var place = 0f;
        foreach (var view in parts)
        {
            // Hidden rewards and items come first, so that a hidden currency does not show its own
            // icon.
            var (sign, color) = view switch
            {
                { IsHidden: true } or { Type: "Item" } => (Icons.Gift, Palette.Orange),
                { Type: "Fuel" } => (Icons.Fuel, Palette.Gold),
                { Code: Currency.Coins } => (Icons.Coin, Palette.Gold),
                _ => (Icons.Diamond, Palette.Gem),
            };
            // For 500 and 10 the lengths are 6 and 5, so they get 6/11 and 5/11 of the width.
            var width = painter.Area.Width * LengthOf(view) / lengths;
            painter.Caption(
                new Area(place, 0, width, painter.Area.Height), AmountOf(view), size, FontWeight.Bold, Palette.Chalk, sign, color,
                align: TextAlign.Left, groupsDigits: true);
            place += width;
        }
    }

    private static string AmountOf(TitleDailyRewardView view) =>
        view is { IsHidden: true } or { Type: "Item" } ? "" : view.Amount.ToString(CultureInfo.InvariantCulture);

    /// <summary>The width in digits, including the icon and the gap.</summary>
    private static int LengthOf(TitleDailyRewardView view) => AmountOf(view).Length + 3;
}
