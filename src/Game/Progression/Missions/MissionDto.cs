using System.Text.Json.Nodes;

namespace Duneshift.Game.Progression;

/// <summary>A mission as the services write it.</summary>
public sealed class MissionDto
{
    public int Id { get; set; }

    public string MissionType { get; set; } = "";

    public string MissionGroup { get; set; } = "";

    public float Progress { get; set; }

    public int Level { get; set; }

    public List<JsonObject> Levels { get; set; } = [];

    public string IconId { get; set; } = "";

    public int Restarts { get; set; }

    public int MaxRestarts { get; set; }

    public int Order { get; set; }

    /// <summary>Epoch seconds at which the progress was made.</summary>
    public long Changed { get; set; }

    /// <summary>Epoch seconds at which its set was handed out.</summary>
    public long Acquired { get; set; }
}
