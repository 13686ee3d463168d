using Duneshift.Engine;

namespace Duneshift.Game.Customization;

/// <summary>
/// All horns, avatars, chats, emojis and gear on sale, in the order of the shop. The contents of packs are chats.
/// </summary>
public sealed class ExpressionShop
{
    public List<Purchasable> Horns = [];

    public List<Purchasable> Avatars = [];

    public List<Purchasable> ChatPacks = [];

    public List<Purchasable> EmojiPacks = [];

    public Dictionary<int, List<int>> ChatPackContents = [];

    public Dictionary<int, List<int>> EmojiPackContents = [];

    public List<Purchasable> Gloves = [];

    public List<Purchasable> Helmets = [];

    public List<Purchasable> Suits = [];

    /// <param name="category">One of <see cref="ExpressionCategory"/>.</param>
    public List<Purchasable> GetPurchasablesFromCategory(string category)
    {
        switch (category)
        {
            case ExpressionCategory.Horns: return Horns;
            case ExpressionCategory.Avatars: return Avatars;
            case ExpressionCategory.ChatPacks: return ChatPacks;
            case ExpressionCategory.EmojiPacks: return EmojiPacks;
            case ExpressionCategory.Gloves: return Gloves;
            case ExpressionCategory.Helmets: return Helmets;
            case ExpressionCategory.Suits: return Suits;
            default:
                Log.Error($"Invalid category: {category}");
                return [];
        }
    }

    /// <summary>
    /// Finds an item. For an unknown id, returns one without name or price that can't be had for adverts either.
    /// </summary>
    public Purchasable GetPurchasable(int id, string category)
    {
        if (GetPurchasablesFromCategory(category).Find(thing => thing.Id == id) is { } found) return found;
        Log.Error($"Invalid id: {id}");
        return new Purchasable();
    }

    /// <summary>The contents of all packs on sale, pack by pack. What is in two packs is listed twice.</summary>
    public List<int> GetAllChats() => [.. ChatPacks.SelectMany(pack => GetChatsInChatPack(pack.Id))];

    public List<int> GetAllChatsInGame() => GetAllChats().FindAll(chat => ChatManager.Instance.IsOffered(chat, ChatContext.Ingame));

    public List<int> GetAllChatsLevelEnd() => GetAllChats().FindAll(chat => ChatManager.Instance.IsOffered(chat, ChatContext.LevelEnd));

    /// <inheritdoc cref="GetAllChats"/>
    public List<int> GetOwnedEmojis() => [.. EmojiPacks.SelectMany(pack => GetEmojisInEmojiPack(pack.Id))];

    public List<int> GetChatsInChatPack(int chatPackId) => ChatPackContents.GetValueOrDefault(chatPackId) ?? [];

    public List<int> GetEmojisInEmojiPack(int emojiPackId) => EmojiPackContents.GetValueOrDefault(emojiPackId) ?? [];
}
