namespace Duneshift.Game.Backend;

/// <summary>Who asks the player for a rating: the game's own dialog or the store's.</summary>
public enum ReviewType
{
    Custom,
    Google,
    MAX,
}
