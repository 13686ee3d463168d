namespace Duneshift.Contract;

/// <param name="Done">1 once it is taken.</param>
/// <param name="RemainingSeconds">Its time begins once the one before it is taken.</param>
[CamelCase]
internal sealed record VideoGift(int Done, int Reward, int RemainingSeconds);
