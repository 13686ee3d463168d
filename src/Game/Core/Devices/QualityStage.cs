namespace Duneshift.Game.Core.Devices;

/// <summary>The places that each have a graphics quality of their own.</summary>
public enum QualityStage
{
    Ingame,
    Garage,
    Dealer,
}
