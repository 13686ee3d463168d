namespace Duneshift.Search;

/// <summary>Thrown when the game breaks a rule that must always hold.</summary>
/// <param name="what">The broken rule, independent of how it was reached.</param>
/// <param name="details">The details of this case.</param>
public sealed class WrongWay(string what, string details = "") : Exception($"{what}. {details}")
{
    public string What { get; } = what;
}
