namespace Duneshift.Game.Core.State;

/// <summary>How far the hints after the first race have come.</summary>
public enum SoftTutorialStep
{
    Race,
    Continue,
    CarDealer,
    Mission,
    Upgrade,
    Completed,
}
