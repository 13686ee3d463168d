using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>Everything that is for sale; for now the dealer's cars.</summary>
public sealed class ShopMainPanel : Element
{
    public ShopMainPanel() => (Anchor, Shown) = (Anchor.Fill, false);

    public void OpenPanel() => Shown = true;

    public void ClosePanel() => Shown = false;
}
