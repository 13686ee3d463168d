namespace Duneshift.Contract;

/// <summary>Asks for a new player's gift of the day.</summary>
/// <param name="Day">Distinguishes today's request from those of other days.</param>
internal sealed record ClaimLandingDailyRewardRequest(long Day) : IRequest<LandingDailyRewardClaimResult>;
