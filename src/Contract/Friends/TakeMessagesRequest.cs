namespace Duneshift.Contract;

/// <summary>Requests the messages that the player's game should get at once.</summary>
internal sealed record TakeMessagesRequest : IRequest<TakeMessagesReply>;
