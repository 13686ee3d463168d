/*
 * Ties a chat to the context it is offered in; ChatManager indexes these entries by Chat and keeps
 * the first of any duplicates.
 */
namespace Duneshift.Game.Customization;

public sealed class ChatInfo
{
    public Chat Chat { get; set; }

    public ChatContext ChatContext { get; set; }
}
