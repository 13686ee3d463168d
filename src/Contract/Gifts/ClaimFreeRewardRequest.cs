namespace Duneshift.Contract;

/// <summary>Asks for a free reward that needs no video: for the one that the player saw, and not for whatever comes next.</summary>
/// <param name="RewardType">The number of its kind.</param>
/// <param name="StageIndex">As the services told it.</param>
/// <param name="LastClaimTime">The same: it tells the stage from that of other days.</param>
internal sealed record ClaimFreeRewardRequest(int RewardType, int? StageIndex, long? LastClaimTime) : IRequest<ModelUpdatesResponse>;
