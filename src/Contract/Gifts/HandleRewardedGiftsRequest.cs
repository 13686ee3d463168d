namespace Duneshift.Contract;

/// <summary>Requests the state of the gifts for videos, or claims the next one.</summary>
/// <param name="Watch">1 to take it.</param>
/// <param name="Vc">The currency of the gifts.</param>
/// <param name="Gift">The index of the gift that the player sees as the next.</param>
/// <param name="Day">The day of the gifts, which start again each day.</param>
[CamelCase]
internal sealed record HandleRewardedGiftsRequest(int Watch, string? Vc, int? Gift, long Day) : IRequest<HandleRewardedGiftsReply>;
