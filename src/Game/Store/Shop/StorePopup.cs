using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>A window of the shop in front of all menus, in the garage and in races.</summary>
/// <param name="panel">The window itself.</param>
public abstract class StorePopup(Element panel) : Popup(panel)
{
    /// <summary>Updates prices and everything else that may have changed since the window was last open.</summary>
    protected abstract void FillStore();

    protected override void OnOpened()
    {
        // The garage asks for the prices, but the player may have logged in only since then.
        if (!PracticeShop.Instance.IsInitialized) PracticeShop.Instance.Refresh();
        FillStore();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PracticeShop.Instance.Changed += FillStore;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        PracticeShop.Instance.Changed -= FillStore;
    }
}
