using System.Text.Json.Nodes;

namespace Duneshift.Contract;

/// <summary>A video was watched to its end.</summary>
/// <param name="RewardType">What for.</param>
/// <param name="RewardParameter">What exactly; each reason has its own kind.</param>
/// <param name="Clip">The video's id.</param>
internal sealed record WatchedRewardedAdRequest(string? RewardType, JsonNode? RewardParameter, string? Clip) : IRequest<WatchedRewardedAdReply>;
