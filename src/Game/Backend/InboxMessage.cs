namespace Duneshift.Game.Backend;

/// <summary>A gift to claim, or the request of somebody who would like to be a friend.</summary>
/// <param name="Date">Epoch seconds.</param>
/// <param name="Id">The gift's; requests have none.</param>
public sealed record InboxMessage(
    InboxMessage.MessageType Type, int Date, string FromId, string Id, string Name, string AvatarUrl)
{
    public enum MessageType
    {
        Gift,
        FriendRequest,
    }
}
