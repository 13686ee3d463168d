namespace Duneshift.Game.Store;

/// <summary>The power-ups, which improve the player's car for one race.</summary>
public enum PowerUpType
{
    SuperSpeed,
    SuperNitro,
}
