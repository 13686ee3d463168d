using System.Text.Json.Nodes;

namespace Duneshift.Contract;

/// <summary>A mission with the player's progress.</summary>
internal sealed record MissionDto
{
    public int Id { get; init; }

    public string MissionType { get; init; } = "";

    public string MissionGroup { get; init; } = "";

    /// <summary>Of the current level, 0 to 1.</summary>
    public float Progress { get; init; }

    public int Level { get; init; }

    /// <summary>The goals and rewards of each level; their names depend on the kind.</summary>
    public JsonObject[] Levels { get; init; } = [];

    public string IconId { get; init; } = "";

    public int Restarts { get; init; }

    public int MaxRestarts { get; init; }

    public int Order { get; init; }

    /// <summary>Epoch seconds at which the progress was made.</summary>
    public long Changed { get; init; }

    /// <summary>
    /// Epoch seconds up to which the progress includes everything that the services have booked; 0 if they don't count the same thing.
    /// </summary>
    public long Counted { get; init; }

    /// <summary>Epoch seconds at which its set of missions began.</summary>
    public long Acquired { get; init; }
}
