namespace Duneshift.Contract;

/// <summary>The progress of a mission.</summary>
internal sealed record MissionProgressionDto
{
    public int Id { get; init; }

    public int Level { get; init; }

    public float Progress { get; init; }

    public string MissionGroup { get; init; } = "";

    /// <summary>Epoch seconds at which the progress was made.</summary>
    public long Changed { get; init; }

    /// <summary>
    /// Epoch seconds at which its set of missions began. Needed since the same set is repeated after some weeks.
    /// </summary>
    public long Acquired { get; init; }
}
