using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>An icon button at the side of the screen, with a word below it.</summary>
public class SideButton : Element
{
    /// <param name="key">The key of the word's text.</param>
    public SideButton(Icon icon, string key, Action press)
    {
        Size = new Vector2(84, 120);
        Children =
        [
            Button = new IconButton { Anchor = Anchor.Top, Y = -42, Size = new Vector2(84), Icon = icon, OnClick = press },
            new Label
            {
                Anchor = Anchor.Bottom, Y = 12, Size = new Vector2(120, 28), FontSize = TextSize.Label, Weight = FontWeight.Bold, Outline = 2,
                Align = TextAlign.Center,
            }
                .Localized(key),
        ];
    }

    public IconButton Button { get; }
}
