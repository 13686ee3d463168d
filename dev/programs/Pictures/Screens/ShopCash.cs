/*
 * Only names the page; the Look of ShopPicture does the rest.
 */
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>The packs of coins.</summary>
public sealed class ShopCash : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Store, ShopTabType.Gold);
}
