namespace Duneshift.Contract;

/// <param name="Removed">Who was the friend.</param>
internal sealed record RemoveFriendReply(string Removed);
