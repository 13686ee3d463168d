namespace Duneshift.Game.Core;

public enum SteeringMode
{
    Tilt,
    Buttons,
    Analog,
    Wheel,
}
