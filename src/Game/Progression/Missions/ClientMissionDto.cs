namespace Duneshift.Game.Progression;

/// <summary>All missions of a player as the services write them.</summary>
public sealed class ClientMissionDto
{
    public List<MissionDto> ActiveMissionProgressions { get; set; } = [];

    /// <summary>Epoch seconds at which the sets were handed out.</summary>
    public Dictionary<string, long> AcquiredTimes { get; set; } = [];
}
