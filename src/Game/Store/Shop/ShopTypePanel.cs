using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>A page of the shop.</summary>
public abstract class ShopTypePanel : Element
{
    protected ShopTypePanel() => (Anchor, Shown) = (Anchor.Fill, false);

    /// <summary>Where players with keys begin.</summary>
    public virtual Element? Entry => null;

    /// <summary>Shows what is on sale now.</summary>
    public abstract void InitPanel();

    public void OpenPanel() => Shown = true;

    public void ClosePanel() => Shown = false;
}
