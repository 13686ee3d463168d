using Duneshift.Game.Backend;

namespace Duneshift.Game.Customization;

/// <summary>The chats and emojis in the packs that the player owns, pack by pack. What is in two packs is listed twice.</summary>
internal static class OwnedPhrases
{
    public static List<int> GetAvailableChats(this UserExpressionsInventory owned) =>
        [.. owned.ChatPacks.SelectMany(OnlineServicePF.ExpressionShop.GetChatsInChatPack)];

    public static List<int> GetAvailableInGameChats(this UserExpressionsInventory owned) => owned.ChatsFor(ChatContext.Ingame);

    public static List<int> GetAvailableLevelEndChats(this UserExpressionsInventory owned) => owned.ChatsFor(ChatContext.LevelEnd);

    public static List<int> GetAvailableEmojis(this UserExpressionsInventory owned) =>
        [.. owned.EmojiPacks.SelectMany(OnlineServicePF.ExpressionShop.GetEmojisInEmojiPack)];

    private static List<int> ChatsFor(this UserExpressionsInventory owned, ChatContext context) =>
        owned.GetAvailableChats().FindAll(chat => ChatManager.Instance.IsOffered(chat, context));
}
