using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Progression;

/// <summary>Turns the services' records into missions, and missions into what the services keep of them.</summary>
public static class MissionJsonProcessing
{
    /// <summary>Reads an answer with all missions. One that this version doesn't know, or that makes no sense, is left out.</summary>
    /// <exception cref="JsonException">The answer can't be read.</exception>
    public static List<Mission> DeserializeMissions(string data, out long dailiesAcquiredTime, out long weekliesAcquiredTime)
    {
        var answer = JsonSerializer.Deserialize<ClientMissionDto>(data, PackJson.Options) ?? throw new JsonException("No missions");
        dailiesAcquiredTime = AcquiredTime("DAILY_MISSIONS_ACQUIRED_TIME");
        weekliesAcquiredTime = AcquiredTime("WEEKLY_MISSIONS_ACQUIRED_TIME");
        return CreateMissions(answer.ActiveMissionProgressions);

        long AcquiredTime(string name) =>
            answer.AcquiredTimes.TryGetValue(name, out var time) ? time : throw new JsonException($"{name} is missing");
    }

    public static Mission CreateMission(MissionDto dto)
    {
        var kind = MissionKinds.Find(dto.MissionType) ?? throw new InvalidMissionDataException();
        var mission = new Mission(dto, kind);
        // Levels read their record when they need it, which would be too late to notice that something is missing.
        foreach (var level in mission.Levels) _ = (level.Description, level.RewardType, level.RewardAmount, level.GetBarData());
        return mission;
    }

    /// <inheritdoc cref="DeserializeMissions"/>
    public static MissionCompletionResponse DeserializeMissionCompletionResponse(string data)
    {
        var answer = JsonSerializer.Deserialize<MissionCompletionResponseDto>(data, PackJson.Options) ?? throw new JsonException("No answer");
        return new MissionCompletionResponse(answer.RewardType, answer.RewardAmount, CreateMissions(answer.UpdatedMissions));
    }

    public static List<MissionProgressionDto> SerializeMissionProgressions(IEnumerable<Mission> missions) =>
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

    private static List<Mission> CreateMissions(List<MissionDto> records)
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
