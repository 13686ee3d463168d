namespace Duneshift.Contract;

/// <summary>Requests the reward for the levels since the last claim, or claims it.</summary>
/// <param name="Claim">1 to claim it.</param>
/// <param name="Level">The last level to claim; by default the last one that the player has reached.</param>
internal sealed record ClaimLevel2Request(int Claim, int? Level) : IRequest<ClaimLevelResponseModel>;
