namespace Duneshift.Contract;

/// <summary>Asks what the player's game should know at once.</summary>
internal sealed record TakeMessagesRequest : IRequest<TakeMessagesReply>;
