namespace Duneshift.Contract;

/// <summary>Reports how a duel ended.</summary>
/// <param name="Milliseconds">How long the player took.</param>
internal sealed record EndDuelRequest(long DuelId, DuelEnd End, string Player, long Milliseconds) : IRequest<EndDuelReply>;
