namespace Duneshift.Game.Progression;

/// <summary>What the free rewards bring. The services know them by their numbers.</summary>
public enum MultiStageClaimableRewardType
{
    Diamond,
    Fuel,
    Cash,
}
