using System.Text.Json.Nodes;

namespace Duneshift.Contract;

/// <summary>A mission as its player stands in it.</summary>
internal sealed record MissionDto
{
    public int Id { get; init; }

    public string MissionType { get; init; } = "";

    public string MissionGroup { get; init; } = "";

    /// <summary>Of the current level, 0 to 1.</summary>
    public float Progress { get; init; }

    public int Level { get; init; }

    /// <summary>What each level asks for and pays; the names differ from kind to kind.</summary>
    public JsonObject[] Levels { get; init; } = [];

    public string IconId { get; init; } = "";

    public int Restarts { get; init; }

    public int MaxRestarts { get; init; }

    public int Order { get; init; }

    /// <summary>Epoch seconds at which the progress was made.</summary>
    public long Changed { get; init; }

    /// <summary>Epoch seconds at which its set was handed out.</summary>
    public long Acquired { get; init; }
}
