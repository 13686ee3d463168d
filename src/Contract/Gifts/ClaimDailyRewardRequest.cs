namespace Duneshift.Contract;

/// <summary>Asks for the next entry of the older monthly table, which is left to administrators.</summary>
/// <param name="Day">Distinguishes today's request from those of other days.</param>
internal sealed record ClaimDailyRewardRequest(long Day) : IRequest<ClaimDailyRewardReply>;
