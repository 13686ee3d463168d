namespace Duneshift.Game.Menus;

/// <summary>Hints that show once, when their control is first at hand.</summary>
public enum TutorType
{
    Tilt,
    AutoThrottle,
    Throttle,
    Nitro,
}
