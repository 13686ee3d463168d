namespace Duneshift.Game.Core;

/// <summary>Where the player is; each place keeps a quality of its own.</summary>
public enum QualityStage
{
    Ingame,
    Garage,
    Dealer,
}
