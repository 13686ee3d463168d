/*
 * Holds the player's equipped expressions, which start as a new object, not null.
 */
namespace Duneshift.Game.Customization;

public sealed class UserPreferences
{
    public EquippedExpressions EquippedExpressions { get; set; } = new();
}
