namespace Duneshift.Game.Race;

public sealed partial class GameManager
{
    /// <summary>Every frame, after the race's own work.</summary>
    public static event Action? OnGameManagerUpdate;

    /// <summary>A finish cutscene begins.</summary>
    public static event Action? FlashAnimation;

    public static event Action? GantrelLevelUpdated;

    public event Action? GameStateChanged;

    /// <summary>Every physics step while the race is running.</summary>
    public event Action? GameUpdated;

    /// <summary>Raised when the race has finished, before the result is known.</summary>
    public event Action? PreFinish;

    /// <summary>The program runs again after these seconds of real time.</summary>
    public event Action<double>? AppUnpaused;

    /// <summary>The player overtook a car; true when it was on the player's left.</summary>
    public event Action<bool>? OverTook;

    /// <summary>The index of the collected pickup.</summary>
    public event Action<int>? TimePickupCollected;

    public event Action? PlayerCrashed;

    public event Action? PowerUpsSet;
}
