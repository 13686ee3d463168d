namespace Duneshift.Contract;

/// <param name="Sent">False if the two are friends already, so that no request was needed.</param>
internal sealed record SendFriendRequestReply(bool Sent);
