/*
 * Pictures the shop open at the chats of its social section.
 */
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

public sealed class Chats : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Social, ShopTabType.Chat);
}
