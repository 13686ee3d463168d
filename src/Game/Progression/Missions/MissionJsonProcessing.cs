using Duneshift.Engine;

namespace Duneshift.Game.Progression;

/// <summary>Turns the services' records into missions, and missions into what the services keep of them.</summary>
public static class MissionJsonProcessing
{
    internal static Mission CreateMission(MissionDto dto)
    {
        var kind = MissionKinds.Find(dto.MissionType) ?? throw new InvalidMissionDataException();
        var mission = new Mission(dto, kind);
        // Levels read their record when they need it, which would be too late to notice that something is missing.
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

    /// <summary>One that this version doesn't know, or that makes no sense, is left out.</summary>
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
                // Newer services may have kinds that this version lacks.
            }
            catch (Exception fault)
            {
                Log.Error($"The mission {record.MissionGroup} {record.Id} was left out", fault);
            }
        }

        return missions;
    }

    /// <summary>A mission's kind doesn't exist.</summary>
    public sealed class InvalidMissionDataException : Exception;
}
