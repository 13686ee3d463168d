/*
 * Pictures the shop open at the emojis of its social section.
 */
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

public sealed class Emojis : ShopPicture
{
    protected override (ShopType, ShopTabType) Page => (ShopType.Social, ShopTabType.Emoji);
}
