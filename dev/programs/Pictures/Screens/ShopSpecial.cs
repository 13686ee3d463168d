using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>The store's first page, with everything on offer.</summary>
public sealed class ShopSpecial : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Store, ShopTabType.Special);
}
