using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>A page of the shop.</summary>
public abstract class ShopTypePanel : Element
{
    protected ShopTypePanel() => (Anchor, Shown) = (Anchor.Fill, false);

    /// <summary>The element that gets the keyboard focus first.</summary>
    public virtual Element? Entry => null;

    /// <summary>Updates the page with what is on sale.</summary>
    public abstract void InitPanel();

    public void OpenPanel() => Shown = true;

    public void ClosePanel() => Shown = false;
}
