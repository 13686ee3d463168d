namespace Duneshift.Game.Store;

/// <summary>The parts of the shop, each with its own tab.</summary>
public enum ShopType
{
    Store,
    Cars,
    Social,
}
