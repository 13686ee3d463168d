namespace Duneshift.Game.Garage;

/// <summary>What a label at the car offers.</summary>
public enum DoorHandleType
{
    Open,
    Close,
    Enter,
}
