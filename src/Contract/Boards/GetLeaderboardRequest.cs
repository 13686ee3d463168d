namespace Duneshift.Contract;

/// <summary>Asks for a page of a board.</summary>
/// <param name="Statistic">The statistic that the board ranks.</param>
internal sealed record GetLeaderboardRequest(string? Statistic, int Start, int Count) : IRequest<GetLeaderboardReply>;
