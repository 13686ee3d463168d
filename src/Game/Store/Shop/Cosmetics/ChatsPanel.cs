/*
 * Supplies the chat packs and their ChatsItem cards to ExpressionPanel, which does the filling and
 * layout.
 */
using Duneshift.Game.Customization;

namespace Duneshift.Game.Store;

public sealed class ChatsPanel : ExpressionPanel
{
    protected override float CardWidth => 534;

    protected override List<PurchasableView> GoodsOf(ExpressionShopView shop) => shop.ChatPacks;

    protected override ExpressionItem CreateCard() => new ChatsItem();
}
