namespace Duneshift.Contract;

/// <summary>Asks what the levels since the last claim bring, or claims it.</summary>
/// <param name="Claim">1 to claim it.</param>
/// <param name="Level">Up to this one, as the player has reached it; without it up to the last.</param>
internal sealed record ClaimLevel2Request(int Claim, int? Level) : IRequest<ClaimLevelResponseModel>;
