namespace Duneshift.Contract;

/// <summary>How far a mission has come.</summary>
internal sealed record MissionProgressionDto
{
    public int Id { get; init; }

    public int Level { get; init; }

    public float Progress { get; init; }

    public string MissionGroup { get; init; } = "";

    /// <summary>Epoch seconds at which the progress was made.</summary>
    public long Changed { get; init; }

    /// <summary>Epoch seconds at which its set was handed out. Sets come again after some weeks, with the same missions.</summary>
    public long Acquired { get; init; }
}
