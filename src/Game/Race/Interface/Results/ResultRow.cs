/*
 * Lays out one line of a coin list, with an icon and localized name on the left, and what was done
 * and its coins on the right.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>A row for one source of coins, with what was done and its coins.</summary>
public sealed class ResultRow : Element
{
    public ResultRow(Icon icon, string key)
    {
        // The name ends at 56 + 380 = 436 and Deed starts at 820 - 220 - 160 = 440, so a wider
        // column would run into its neighbour.
        Size = new Vector2(820, 60);
        Children =
        [
            new Image { Anchor = Anchor.Left, X = 18, Size = new Vector2(30), Icon = icon, Color = Palette.Paper },
            new Label { Dock = Anchor.Left, X = 56, Size = new Vector2(380, 44), Color = Palette.Paper }.Localized(key),
            Deed = new Label
            {
                Dock = Anchor.Right, X = -220, Size = new Vector2(160, 44), Align = TextAlign.Right, GroupsDigits = true,
            },
            Amount = new CountingLabel
            {
                Dock = Anchor.Right, Size = new Vector2(200, 44), FontSize = TextSize.Balance, Weight = FontWeight.Bold,
                Color = Palette.Gold, Align = TextAlign.Right,
            },
        ];
    }

    /// <summary>The distance, number or time.</summary>
    public Label Deed { get; }

    public CountingLabel Amount { get; }
}
