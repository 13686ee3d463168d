using System.Text.Json.Serialization;

namespace Duneshift.Contract;

/// <summary>The statistics of a player's whole career.</summary>
internal sealed record CareerStats
{
    public int CrashCount { get; init; }

    public int OpposingLaneSeconds { get; init; }

    public int WinWithoutCrash { get; init; }

    public int MaxSpeedKmh { get; init; }

    public int EndlessModeTotalScore { get; init; }

    /// <summary>Bit i is set when the last but i online race was won.</summary>
    public int LastMatches { get; init; }

    public int FriendMatchCount { get; init; }

    public int TestDriveCount { get; init; }

    public int WinWithMGearCount { get; init; }

    public int OvertakeCount { get; init; }

    public int RewardedAdCount { get; init; }

    [JsonPropertyName("multiplayerRaceCount")]
    public int MultiplayerRaceCount { get; init; }

    [JsonPropertyName("multiplayerWinCount")]
    public int MultiplayerWinCount { get; init; }

    /// <summary>The present number of duels won in a row; null from services of an earlier version.</summary>
    public int? WinStreak { get; init; }
}
