namespace Duneshift.Game.Progression;

/// <summary>The kinds of free rewards. Their numbers are also used by the services.</summary>
public enum MultiStageClaimableRewardType
{
    Diamond,
    Fuel,
    Cash,
}
