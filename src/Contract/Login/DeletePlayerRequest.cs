namespace Duneshift.Contract;

/// <summary>Deletes the player's account.</summary>
internal sealed record DeletePlayerRequest : IRequest<DeletePlayerReply>;
