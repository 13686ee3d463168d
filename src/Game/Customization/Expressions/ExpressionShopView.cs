namespace Duneshift.Game.Customization;

/// <summary>The <see cref="ExpressionShop"/> for its pages, with marks on what the player owns.</summary>
public sealed class ExpressionShopView
{
    public List<PurchasableView> Horns { get; set; } = [];

    public List<PurchasableView> Avatars { get; set; } = [];

    public List<PurchasableView> ChatPacks { get; set; } = [];

    public List<PurchasableView> EmojiPacks { get; set; } = [];

    /// <summary>The ids of the contents by pack, as in the catalogue.</summary>
    public Dictionary<int, List<int>> ChatPackContents { get; set; } = [];

    /// <inheritdoc cref="ChatPackContents"/>
    public Dictionary<int, List<int>> EmojiPackContents { get; set; } = [];

    internal static ExpressionShopView CreateView(ExpressionShop expressionShop, UserExpressionsInventory expressionsInventory) => new()
    {
        Horns = PurchasableView.FromCategory(expressionShop.Horns, expressionsInventory.Horns),
        Avatars = PurchasableView.FromCategory(expressionShop.Avatars, expressionsInventory.Avatars),
        ChatPacks = PurchasableView.FromCategory(
            expressionShop.ChatPacks, expressionsInventory.ChatPacks, expressionShop.GetChatsInChatPack),
        EmojiPacks = PurchasableView.FromCategory(
            expressionShop.EmojiPacks, expressionsInventory.EmojiPacks, expressionShop.GetEmojisInEmojiPack),
        ChatPackContents = expressionShop.ChatPackContents,
        EmojiPackContents = expressionShop.EmojiPackContents,
    };

    public List<int> GetChatsInChatPack(int chatPackId) => ChatPackContents.GetValueOrDefault(chatPackId) ?? [];

    public List<int> GetEmojisInEmojiPack(int emojiPackId) => EmojiPackContents.GetValueOrDefault(emojiPackId) ?? [];
}
