namespace Duneshift.Contract;

/// <summary>Asks for the day's gift.</summary>
/// <param name="Day">Tells today's wish from those of other days.</param>
internal sealed record ClaimDailyReward2Request(long Day) : IRequest<DailyRewardClaimResultRaw>;
