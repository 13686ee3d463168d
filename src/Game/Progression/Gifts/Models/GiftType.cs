namespace Duneshift.Game.Progression;

/// <summary>What the gifts for videos consist of.</summary>
public enum GiftType
{
    Cash,
    Diamond,
}
