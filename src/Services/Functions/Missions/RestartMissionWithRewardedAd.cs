using Duneshift.Services.Missions;

namespace Duneshift.Services.Functions.Missions;

/// <summary>Lets a player who has watched an advert for it run through a completed mission again.</summary>
internal sealed class RestartMissionWithRewardedAd : UntypedFunction
{
    /// <summary>The statistic with the adverts that were watched and not spent.</summary>
    public const string Adverts = "MissionRestartAdverts";

    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var key = call.Arguments<MissionKey>();
        var missions = PlayerMissions.Of(call);
        if (missions.Find(key) is not { CanRestart: true } mission) throw Refusal.BadRequest("NotRestartable", $"{key} can't begin again");
        if (call.Player.Statistics[Adverts] <= 0) throw Refusal.BadRequest("AdvertsMissing", "No advert was watched for it");
        call.Player.Statistics.Add(Adverts, -1);
        mission.State.Restarts++;
        mission.Begin(0);
        missions.Save();
        return new { Restarted = true };
    }

    public override object Standing(Call call) => new { UpdatedMissions = PlayerMissions.Of(call).Tell(call.Arguments<MissionKey>()) };
}
