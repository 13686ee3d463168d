using Duneshift.Services.Missions;

namespace Duneshift.Services.Functions.Missions;

/// <summary>Stores the progress of a player's missions, so that it can be continued on other devices.</summary>
internal sealed class SaveMissionProgressions : ServiceFunction<SaveMissionProgressionsRequest, SaveMissionProgressionsReply>
{
    public override SaveMissionProgressionsReply Answer(Call call, SaveMissionProgressionsRequest wish)
    {
        var missions = PlayerMissions.Of(call);
        foreach (var told in (wish.Progressions ?? []).OfType<MissionProgressionDto>())
        {
            if (!float.IsFinite(told.Progress)) throw Refusal.BadRequest(RefusalReason.InvalidArguments, $"Mission {told.Id} has no such progress");
            // What belongs to an earlier level came too late to matter.
            if (missions.Find(told) is { } mission && mission.State.Level == told.Level)
                mission.Take(told.Progress, told.Changed);
        }

        missions.Save();
        return new SaveMissionProgressionsReply(Saved: true);
    }
}
