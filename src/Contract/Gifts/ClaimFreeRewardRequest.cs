namespace Duneshift.Contract;

/// <summary>Asks for a free reward that needs no video.</summary>
/// <param name="RewardType">The number of its kind.</param>
internal sealed record ClaimFreeRewardRequest(int RewardType) : IRequest<ModelUpdatesResponse>;
