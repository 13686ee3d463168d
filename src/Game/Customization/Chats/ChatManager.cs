using Duneshift.Engine;

namespace Duneshift.Game.Customization;

/// <summary>All chats, and where each is offered.</summary>
public sealed class ChatManager
{
    private static readonly OnePerRun<ChatManager> m_Instance = new(() => new ChatManager(DataAssets.Load<ChatLibrary>("ChatLibrary")));

    private readonly Dictionary<Chat, ChatInfo> m_Chats = [];

    internal ChatManager(ChatLibrary? library)
    {
        foreach (var chat in library?.Chats ?? [])
            if (!m_Chats.TryAdd(chat.Chat, chat)) Log.Error($"DUPLICATE CHAT ENTRY! {chat.Chat}");
    }

    public static ChatManager Instance => m_Instance.Value;

    public ChatInfo? GetChatInfo(Chat chat) => m_Chats.GetValueOrDefault(chat);

    /// <summary>False for what only newer versions of the game can say.</summary>
    public bool Knows(int chat) => m_Chats.ContainsKey((Chat)chat);

    /// <summary>All chats that are offered in a context, in the catalogue's order.</summary>
    public List<ChatInfo> GetChats(ChatContext context) => [.. m_Chats.Values.Where(chat => chat.ChatContext == ChatContext.Both || chat.ChatContext == context)];

    /// <summary>Whether a chat may be offered in a context; true for one that the catalogue doesn't have.</summary>
    public bool IsOffered(int chat, ChatContext context) =>
        GetChatInfo((Chat)chat) is not { } info || info.ChatContext == ChatContext.Both || info.ChatContext == context;
}
