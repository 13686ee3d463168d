namespace Duneshift.Contract;

/// <summary>What a player has chosen.</summary>
internal sealed class UserPreferences
{
    public EquippedExpressions EquippedExpressions { get; set; } = new();
}
