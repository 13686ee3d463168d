namespace Duneshift.Game.Race;

public sealed partial class GameManager
{
    /// <summary>Raised in every frame, after the race was updated.</summary>
    public static event Action? OnGameManagerUpdate;

    /// <summary>Raised when the finish animation begins.</summary>
    public static event Action? FlashAnimation;

    public static event Action? GantrelLevelUpdated;

    public event Action? GameStateChanged;

    /// <summary>Raised in every physics step while the race is running.</summary>
    public event Action? GameUpdated;

    /// <summary>Raised when the race has finished, before the result is known.</summary>
    public event Action? PreFinish;

    /// <summary>Raised when the program continues after a pause, with the seconds of real time.</summary>
    public event Action<double>? AppUnpaused;

    /// <summary>Raised when the player overtook a car; true if it was on the player's left.</summary>
    public event Action<bool>? OverTook;

    /// <summary>Raised when the player passed a car, but too slowly for an overtake.</summary>
    public event Action? PassedSlowly;

    /// <summary>Raised with the index of a collected pickup.</summary>
    public event Action<int>? TimePickupCollected;

    public event Action? PlayerCrashed;

    public event Action? PowerUpsSet;
}
