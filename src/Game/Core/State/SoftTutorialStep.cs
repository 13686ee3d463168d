namespace Duneshift.Game.Core.State;

/// <summary>Steps of the hints after the first race.</summary>
public enum SoftTutorialStep
{
    Race,
    Continue,
    CarDealer,
    Mission,
    Upgrade,
    Completed,
}
