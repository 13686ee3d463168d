using Duneshift.Services.Missions;
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Missions;

/// <summary>Pays a mission's level that is done, and begins the next one.</summary>
internal sealed class CompleteMission : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var key = call.Arguments<MissionKey>();
        var missions = PlayerMissions.Of(call);
        var mission = missions.Find(key) ?? throw Refusal.BadRequest("MissionOver", $"{key} is not among the player's missions any more");
        if (!mission.CanClaim) throw Refusal.BadRequest("NotClaimable", $"{key} isn't done");

        var (currency, amount) = mission.Reward;
        call.Player.Wallet.Earn(currency, amount, $"Mission {key.MissionGroup} {key.Id}, level {mission.State.Level + 1}");
        if (currency == Currency.Coins) PaidTime.Of(call).TakeWhole(amount);
        mission.Begin(mission.State.Level + 1);
        missions.CountDay(mission);
        missions.Save();
        return new { RewardType = currency, RewardAmount = amount };
    }

    public override object Standing(Call call) => new
    {
        CO = call.Player.Wallet.Coins,
        DI = call.Player.Wallet.Diamonds,
        UpdatedMissions = PlayerMissions.Of(call).Tell(call.Arguments<MissionKey>()),
    };
}
