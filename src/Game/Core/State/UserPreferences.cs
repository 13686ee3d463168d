/*
 * Holds the player's equipped expressions, which start as a new default object instead of null.
 */
namespace Duneshift.Game.Core.State;

public sealed class UserPreferences
{
    public EquippedExpressions EquippedExpressions { get; set; } = new();
}
