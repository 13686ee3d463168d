namespace Duneshift.Services.Missions;

/// <summary>A player's progress in a mission.</summary>
internal sealed class MissionState
{
    public int Id { get; init; }

    /// <summary>The index of the level to reach next.</summary>
    public int Level { get; set; }

    /// <summary>
    /// Of that level, 0 to 1, as reported by a client. It isn't trusted: the services check their own records before they pay.
    /// </summary>
    public double Progress { get; set; }

    /// <summary>When the progress was made.</summary>
    public long Changed { get; set; }

    public int Restarts { get; set; }

    /// <summary>When the level began.</summary>
    public long Since { get; set; }

    /// <summary>The counts that prove the level, as they were when it began.</summary>
    public Dictionary<string, long> Before { get; set; } = [];
}
