/*
 * Fills an ExpressionPanel with the shop's avatars, each on an AvatarItem card 259 wide.
 */
using Duneshift.Game.Customization;

namespace Duneshift.Game.Store;

public sealed class AvatarPanel : ExpressionPanel
{
    protected override float CardWidth => 259;

    protected override List<PurchasableView> GoodsOf(ExpressionShopView shop) => shop.Avatars;

    protected override ExpressionItem CreateCard() => new AvatarItem();
}
