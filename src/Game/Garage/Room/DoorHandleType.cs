namespace Duneshift.Game.Garage;

/// <summary>The actions of the labels at a car.</summary>
public enum DoorHandleType
{
    Open,
    Close,
    Enter,
}
