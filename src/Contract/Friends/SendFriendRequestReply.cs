namespace Duneshift.Contract;

/// <param name="Sent">False when there was nothing left to ask: they are friends.</param>
internal sealed record SendFriendRequestReply(bool Sent);
