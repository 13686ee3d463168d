namespace Duneshift.Game.Progression;

/// <summary>The kinds of gifts for videos.</summary>
public enum GiftType
{
    Cash,
    Diamond,
}
