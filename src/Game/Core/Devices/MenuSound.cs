namespace Duneshift.Game.Core.Devices;

/// <summary>The sounds of the menus, named as in their pack.</summary>
public enum MenuSound
{
    Click,

    /// <summary>For presses without effect: on a locked choice, or at the end of a list.</summary>
    Locked,

    /// <summary>For each second of a countdown.</summary>
    Tick,
    Coin,

    /// <summary>When the garage opens.</summary>
    Garage,

    /// <summary>When the dealer shows another car.</summary>
    NextCar,

    DoorOpen,
    DoorClose,
    Upgrade,
    Paint,
    Gift,
    LevelUp,
    NewBest,

    /// <summary>Repeated while an opponent is being looked for.</summary>
    Search,

    /// <summary>When an opponent was found.</summary>
    Found,
    Chat,
    Win,
    Draw,
    Lose,
}
