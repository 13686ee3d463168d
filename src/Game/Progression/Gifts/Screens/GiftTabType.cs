namespace Duneshift.Game.Progression;

/// <summary>The pages of the gift window.</summary>
public enum GiftTabType
{
    FreeCash,
    FreeDiamond,
    Daily,
}
