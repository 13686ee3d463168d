/*
 * Supplies the emoji packs and their EmojiItem cards to ExpressionPanel, which does the filling
 * and layout.
 */
using Duneshift.Game.Customization;

namespace Duneshift.Game.Store;

public sealed class EmojisPanel : ExpressionPanel
{
    protected override float CardWidth => 534;

    protected override List<PurchasableView> GoodsOf(ExpressionShopView shop) => shop.EmojiPacks;

    protected override ExpressionItem CreateCard() => new EmojiItem();
}
