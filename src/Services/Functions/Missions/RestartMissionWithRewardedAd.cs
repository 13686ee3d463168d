using Duneshift.Services.Missions;

namespace Duneshift.Services.Functions.Missions;

/// <summary>Restarts a completed mission for a player who has watched an advert for it.</summary>
internal sealed class RestartMissionWithRewardedAd : ServiceFunction<RestartMissionWithRewardedAdRequest, RestartMissionWithRewardedAdReply>
{
    /// <summary>The statistic with the adverts that were watched and not spent.</summary>
    public const string Adverts = "MissionRestartAdverts";

    public override RestartMissionWithRewardedAdReply Answer(Call call, RestartMissionWithRewardedAdRequest wish)
    {
        var missions = PlayerMissions.Of(call);
        if (missions.Find(wish.Id, wish.MissionGroup) is not { CanRestart: true } mission)
            throw Refusal.BadRequest(RefusalReason.NotRestartable, $"{wish.MissionGroup} {wish.Id} can't begin again");
        if (call.Player.Statistics[Adverts] <= 0) throw Refusal.BadRequest(RefusalReason.AdvertsMissing, "No advert was watched for it");
        call.Player.Statistics.Add(Adverts, -1);
        mission.State.Restarts++;
        mission.Begin(0);
        missions.Save();
        return new RestartMissionWithRewardedAdReply { Restarted = true };
    }

    protected override RestartMissionWithRewardedAdReply Complete(
        Call call, RestartMissionWithRewardedAdRequest wish, RestartMissionWithRewardedAdReply answer) =>
        answer with { UpdatedMissions = PlayerMissions.Of(call).Tell(wish.Id, wish.MissionGroup) };
}
