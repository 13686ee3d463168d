using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Store;

namespace Duneshift.Game.Menus;

/// <summary>A page on which players choose what others see or hear of them.</summary>
public abstract class LoadoutPage : ProfileMainTabPanel
{
    /// <param name="title">The key of its heading.</param>
    /// <param name="more">The key of the text on the button that leads to the shop.</param>
    /// <param name="shelf">The tab of the shop to open.</param>
    protected LoadoutPage(string title, string more, ShopTabType shelf) => Children =
    [
        new Label
        {
            Dock = Anchor.TopLeft, Position = new Vector2(48, -44), Size = new Vector2(980, 68), FontSize = 52,
            Weight = FontWeight.ExtraBold, Leans = true,
        }.Localized(title, GuiLocalize.CaseType.AllUpper),
        MoreButton = new MoreButton(shelf) { Dock = Anchor.TopRight, Position = new Vector2(-124, -44) }
            .Localized(more, GuiLocalize.CaseType.AllUpper),
    ];

    public Pressable MoreButton { get; }

    /// <summary>The element that gets the keyboard focus first.</summary>
    protected abstract Element? First { get; }

    public override void UpdatePanel(bool visible)
    {
        base.UpdatePanel(visible);
        if (visible) Focus.Suggest(First ?? MoreButton);
    }
}
