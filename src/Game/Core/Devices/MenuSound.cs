namespace Duneshift.Game.Core.Devices;

/// <summary>What the menus' pack holds, by its names there.</summary>
public enum MenuSound
{
    Click,

    /// <summary>What was pressed doesn't give: a locked choice, or the end of a list.</summary>
    Locked,

    /// <summary>A second of waiting has passed.</summary>
    Tick,
    Coin,

    /// <summary>The player comes home.</summary>
    Garage,

    /// <summary>The dealer shows another car.</summary>
    NextCar,

    /// <summary>The doors of the car in the room.</summary>
    DoorOpen,
    DoorClose,
    Upgrade,
    Paint,
    Gift,
    LevelUp,
    NewBest,

    /// <summary>An opponent is still being looked for.</summary>
    Search,

    /// <summary>An opponent is there.</summary>
    Found,
    Chat,
    Win,
    Lose,
}
