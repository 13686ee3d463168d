namespace Duneshift.Contract;

/// <summary>Asks for the gifts for videos as they stand, or for the next of them.</summary>
/// <param name="Watch">1 to take it.</param>
/// <param name="Vc">The currency of the gifts.</param>
/// <param name="Gift">Which one the player sees as the next, counted from 0.</param>
/// <param name="Day">They begin anew each day.</param>
[CamelCase]
internal sealed record HandleRewardedGiftsRequest(int Watch, string? Vc, int? Gift, long Day) : IRequest<HandleRewardedGiftsReply>;
