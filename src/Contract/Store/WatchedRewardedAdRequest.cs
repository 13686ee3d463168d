using System.Text.Json.Nodes;

namespace Duneshift.Contract;

/// <summary>A video was watched to its end.</summary>
/// <param name="RewardType">The kind of reward.</param>
/// <param name="RewardParameter">Details of the reward, which depend on its kind.</param>
/// <param name="Clip">The video's id.</param>
internal sealed record WatchedRewardedAdRequest(string? RewardType, JsonNode? RewardParameter, string? Clip) : IRequest<WatchedRewardedAdReply>;
