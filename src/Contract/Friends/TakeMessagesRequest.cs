namespace Duneshift.Contract;

/// <summary>Requests the messages that the player's game should get at once.</summary>
/// <param name="Received">
/// <see cref="TakeMessagesReply.Last"/> of the last answer that has arrived; empty before the first. Null from games of an earlier
/// version, which don't tell whether an answer got lost.
/// </param>
internal sealed record TakeMessagesRequest(string? Received = null) : IRequest<TakeMessagesReply>;
