namespace Duneshift.Game.Core.Devices;

/// <summary>Where the player is; each place keeps a quality of its own.</summary>
public enum QualityStage
{
    Ingame,
    Garage,
    Dealer,
}
