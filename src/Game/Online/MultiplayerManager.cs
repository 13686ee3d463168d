using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Online;

/// <summary>Runs 1v1 races.</summary>
public static class MultiplayerManager
{
    private const int DefaultFallbackSeconds = 20;

    static MultiplayerManager() => HostReset.Register(() => (MatchFallbackSeconds, SelectedRoom) = (DefaultFallbackSeconds, 0));

    /// <summary>Place of the chosen bet room in the list of rooms; negative for none.</summary>
    public static int SelectedRoom { get; set; }

    /// <summary>Seconds that the search for the nearest region may take.</summary>
    public static int MatchFallbackSeconds { get; set; } = DefaultFallbackSeconds;

    /// <summary>Online races are run for a stake.</summary>
    public static bool IsBetSystemActive => Config.Instance.GetBetSystemActive();
}
