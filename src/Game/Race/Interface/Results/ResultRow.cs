using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race.Interface;

/// <summary>One source of coins, with what it brought.</summary>
public sealed class ResultRow : Element
{
    public ResultRow(Icon icon, string key)
    {
        Size = new Vector2(820, 60);
        Children =
        [
            new Image { Anchor = Anchor.Left, X = 18, Size = new Vector2(30), Icon = icon, Color = Palette.Paper },
            new Label { Dock = Anchor.Left, X = 56, Size = new Vector2(460, 44), Color = Palette.Paper }.Localized(key),
            Amount = new Label
            {
                Dock = Anchor.Right, Size = new Vector2(280, 44), FontSize = TextSize.Balance, Weight = FontWeight.Bold,
                Color = Palette.Gold,
                Align = TextAlign.Right, GroupsDigits = true,
            },
        ];
    }

    public Label Amount { get; }
}
