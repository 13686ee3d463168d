using Duneshift.Engine.Interface;

namespace Duneshift.Game.Store;

/// <summary>A window of the shop before all menus, in the garage as in the race.</summary>
/// <param name="panel">The window itself.</param>
public abstract class StorePopup(Element panel) : Popup(panel)
{
    /// <summary>Shows prices and whatever else may have changed since the last time.</summary>
    protected abstract void FillStore();

    protected override void OnOpened() => FillStore();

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
