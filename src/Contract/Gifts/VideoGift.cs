namespace Duneshift.Contract;

/// <param name="Done">1 once it is taken.</param>
/// <param name="RemainingSeconds">Seconds until it can be claimed, counted from the claim of the previous one.</param>
[CamelCase]
internal sealed record VideoGift(int Done, int Reward, int RemainingSeconds);
