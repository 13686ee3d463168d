namespace Duneshift.Game.Backend;

/// <summary>The dialogs for a rating: the game's own or the store's.</summary>
public enum ReviewType
{
    Custom,
    Google,
    MAX,
}
