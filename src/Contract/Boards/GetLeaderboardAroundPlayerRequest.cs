using System.Text.Json.Serialization;

namespace Duneshift.Contract;

/// <summary>Asks for the rows above and below a player's own.</summary>
/// <param name="PlayerId">The player in the middle; by default the caller.</param>
internal sealed record GetLeaderboardAroundPlayerRequest(
    string? Statistic, int Count, [property: JsonPropertyName("playerId")] string? PlayerId = null) : IRequest<GetLeaderboardReply>;
