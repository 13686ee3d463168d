namespace Duneshift.Game.Backend;

/// <summary>A gift to claim or a friend request.</summary>
/// <param name="Date">When it was sent, in epoch seconds.</param>
/// <param name="Id">The id of the gift; empty for requests.</param>
public sealed record InboxMessage(
    InboxMessage.MessageType Type, int Date, string FromId, string Id, DriverName Name, string AvatarUrl)
{
    public enum MessageType
    {
        Gift,
        FriendRequest,
    }
}
