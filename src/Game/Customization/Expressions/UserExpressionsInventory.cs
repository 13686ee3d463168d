using Duneshift.Game.Backend;

namespace Duneshift.Game.Customization;

/// <summary>What the player owns of the <see cref="ExpressionShop"/>, by number.</summary>
public sealed class UserExpressionsInventory
{
    public List<int> ChatPacks = [];

    public List<int> EmojiPacks = [];

    public List<int> Horns = [];

    public List<int> Avatars = [];

    public List<int> Gloves = [];

    public List<int> Helmets = [];

    public List<int> Suits = [];

    /// <summary>The first of each kind is free.</summary>
    public static UserExpressionsInventory GetDefault() =>
        new() { ChatPacks = [0], EmojiPacks = [0], Horns = [0], Avatars = [0], Gloves = [0], Helmets = [0], Suits = [0] };

    /// <summary>Pack by pack; what stands in two packs comes twice.</summary>
    public List<int> GetAvailableChats() => [.. ChatPacks.SelectMany(OnlineServicePF.ExpressionShop.GetChatsInChatPack)];

    public List<int> GetAvailableInGameChats() => ChatsFor(ChatContext.Ingame);

    public List<int> GetAvailableLevelEndChats() => ChatsFor(ChatContext.LevelEnd);

    public List<int> GetAvailableEmojis() => [.. EmojiPacks.SelectMany(OnlineServicePF.ExpressionShop.GetEmojisInEmojiPack)];

    private List<int> ChatsFor(ChatContext context) => GetAvailableChats().FindAll(chat => ChatManager.Instance.IsOffered(chat, context));
}
