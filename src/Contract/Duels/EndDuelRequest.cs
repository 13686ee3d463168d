namespace Duneshift.Contract;

/// <summary>Notes how a race of two ended.</summary>
/// <param name="Milliseconds">How long the player took.</param>
internal sealed record EndDuelRequest(long DuelId, DuelEnd End, string Player, long Milliseconds) : IRequest<EndDuelReply>;
