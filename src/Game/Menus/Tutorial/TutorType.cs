namespace Duneshift.Game.Menus;

/// <summary>Hints that are shown once, when their control is first available.</summary>
public enum TutorType
{
    Tilt,
    AutoThrottle,
    Throttle,
    Nitro,
}
