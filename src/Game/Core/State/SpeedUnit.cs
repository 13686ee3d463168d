namespace Duneshift.Game.Core;

public enum SpeedUnit
{
    Km,
    Mph,
}
