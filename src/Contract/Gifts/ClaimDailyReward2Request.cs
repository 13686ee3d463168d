namespace Duneshift.Contract;

/// <summary>Asks for the day's gift.</summary>
/// <param name="Day">Distinguishes today's request from those of other days.</param>
internal sealed record ClaimDailyReward2Request(long Day) : IRequest<DailyRewardClaimResultRaw>;
