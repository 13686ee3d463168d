using Duneshift.Services.Missions;

namespace Duneshift.Services.Functions.Missions;

/// <summary>Keeps how far a player's missions have come, so that other devices go on from there.</summary>
internal sealed class SaveMissionProgressions : UntypedFunction
{
    public override object Answer(Call call)
    {
        var missions = PlayerMissions.Of(call);
        foreach (var wish in (call.Arguments<Values>().Progressions ?? []).OfType<Progression>())
        {
            // What belongs to an earlier set or level came too late to matter.
            if (missions.Find(new MissionKey(wish.Id, wish.MissionGroup)) is { } mission && mission.State.Level == wish.Level)
                mission.Take(wish.Progress, wish.Changed);
        }

        missions.Save();
        return new { Saved = true };
    }

    private sealed record Values(Progression[]? Progressions);

    private sealed record Progression(int Id, string? MissionGroup, int Level, double Progress, long Changed);
}
