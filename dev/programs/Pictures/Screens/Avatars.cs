/*
 * Pictures the shop open at the avatars of its social section.
 */
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

public sealed class Avatars : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Social, ShopTabType.Avatar);
}
