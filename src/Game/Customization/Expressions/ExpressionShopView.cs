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
        ChatPacks = ListPacks(expressionShop.ChatPacks, expressionsInventory.ChatPacks, expressionShop.GetChatsInChatPack),
        EmojiPacks = ListPacks(expressionShop.EmojiPacks, expressionsInventory.EmojiPacks, expressionShop.GetEmojisInEmojiPack),
        ChatPackContents = expressionShop.ChatPackContents,
        EmojiPackContents = expressionShop.EmojiPackContents,
    };

    public List<int> GetChatsInChatPack(int chatPackId) => ChatPackContents.GetValueOrDefault(chatPackId) ?? [];

    public List<int> GetEmojisInEmojiPack(int emojiPackId) => EmojiPackContents.GetValueOrDefault(emojiPackId) ?? [];

    /// <summary>Leaves out what this version can't say, and packs with nothing else.</summary>
    private static List<PurchasableView> ListPacks(List<Purchasable> packs, List<int> owned, Func<int, List<int>> contentsOf) =>
        PurchasableView.FromCategory(packs, owned, id => contentsOf(id).FindAll(ChatManager.Instance.Knows)).FindAll(pack => pack.Contents.Count > 0);
}
