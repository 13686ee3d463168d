using Duneshift.Engine;

namespace Duneshift.Game.Progression;

/// <summary>Converts between the services' records and missions.</summary>
public static class MissionJsonProcessing
{
    internal static Mission CreateMission(MissionDto dto)
    {
        var kind = MissionKinds.Find(dto.MissionType) ?? throw new InvalidMissionDataException();
        var mission = new Mission(dto, kind);
        // Read all values now, since levels otherwise read them only when needed, too late to notice a missing one.
        foreach (var level in mission.Levels) _ = (level.Description, level.RewardType, level.RewardAmount, level.GetBarData());
        return mission;
    }

    internal static List<MissionProgressionDto> SerializeMissionProgressions(IEnumerable<Mission> missions) =>
    [
        .. missions.Select(mission => new MissionProgressionDto
        {
            Id = mission.Id,
            MissionGroup = mission.MissionGroup,
            Level = mission.Level,
            Progress = mission.Progress,
            Changed = mission.Changed,
            Acquired = mission.Acquired,
        }),
    ];

    /// <summary>Leaves out missions that are unknown to this version or invalid.</summary>
    internal static List<Mission> CreateMissions(MissionDto[] records)
    {
        var missions = new List<Mission>();
        foreach (var record in records)
        {
            try
            {
                missions.Add(CreateMission(record));
            }
            catch (InvalidMissionDataException)
            {
                // Newer services may have kinds that are unknown to this version.
            }
            catch (Exception fault)
            {
                Log.Error($"The mission {record.MissionGroup} {record.Id} was left out", fault);
            }
        }

        return missions;
    }

    /// <summary>Thrown for an unknown kind of mission.</summary>
    public sealed class InvalidMissionDataException : Exception;
}
