namespace Duneshift.Search;

/// <summary>Something in the game is not as it must be, wherever a player presses.</summary>
/// <param name="what">Which rule is broken; the same for every way that leads there.</param>
/// <param name="details">How it looked this time.</param>
public sealed class WrongWay(string what, string details = "") : Exception($"{what}. {details}")
{
    public string What { get; } = what;
}
