using Duneshift.Services.Missions;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Missions;

/// <summary>Tells the player's missions, after handing out those whose day or week has come.</summary>
internal sealed class GetClientMissionData2 : UntypedFunction
{
    public override object Answer(Call call)
    {
        var missions = PlayerMissions.Of(call);
        missions.HandOut();
        missions.Save();
        return new
        {
            ActiveMissionProgressions = missions.All().Select(mission => mission.Tell()).ToArray(),
            AcquiredTimes = new Dictionary<string, long>
            {
                ["DAILY_MISSIONS_ACQUIRED_TIME"] = missions.AcquiredTime(MissionsTable.DailyGroup),
                ["WEEKLY_MISSIONS_ACQUIRED_TIME"] = missions.AcquiredTime(MissionsTable.WeeklyGroup),
            },
        };
    }
}
