namespace Duneshift.Contract;

/// <summary>All missions of a player.</summary>
internal sealed record ClientMissionDto(MissionDto[] ActiveMissionProgressions, MissionTimes AcquiredTimes);
