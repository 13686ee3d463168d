namespace Duneshift.Game.Store;

/// <summary>The parts of the shop, each behind a tab of its own.</summary>
public enum ShopType
{
    Store,
    Cars,
    Social,
}
