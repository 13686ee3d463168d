using Duneshift.Services.Missions;

namespace Duneshift.Services.Functions.Missions;

/// <summary>Returns the player's missions, after assigning new ones if a new day or week has begun.</summary>
internal sealed class GetClientMissionData2 : ServiceFunction<GetClientMissionData2Request, ClientMissionDto>
{
    public override ClientMissionDto Answer(Call call, GetClientMissionData2Request wish)
    {
        var missions = PlayerMissions.Of(call);
        missions.HandOut();
        var times = new MissionTimes(missions.AcquiredTime(MissionGroups.Dailies), missions.AcquiredTime(MissionGroups.Weeklies));
        return new ClientMissionDto([.. missions.All().Select(mission => mission.Tell())], times);
    }
}
