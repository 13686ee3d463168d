namespace Duneshift.Game.Online;

public enum VehiclePower
{
    Normal,
    Powerful,
}
