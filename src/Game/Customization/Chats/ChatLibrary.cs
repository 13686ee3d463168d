namespace Duneshift.Game.Customization;

public sealed class ChatLibrary
{
    /// <summary>In the order of their numbers.</summary>
    public List<ChatInfo> Chats { get; set; } = [];
}
