namespace Duneshift.Contract;

/// <summary>Both players are ready for the countdown.</summary>
internal sealed record BeginDuelRequest(string First, string Second) : IRequest<BeginDuelReply>;
