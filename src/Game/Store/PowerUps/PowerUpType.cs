namespace Duneshift.Game.Store;

/// <summary>What makes the player's car stronger for one race.</summary>
public enum PowerUpType
{
    SuperSpeed,
    SuperNitro,
}
