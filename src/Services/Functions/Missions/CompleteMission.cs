using Duneshift.Services.Missions;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Missions;

/// <summary>Pays a completed level of a mission, and begins the next one.</summary>
internal sealed class CompleteMission : ServiceFunction<CompleteMissionRequest, MissionCompletionResponseDto>
{
    public override MissionCompletionResponseDto Answer(Call call, CompleteMissionRequest wish)
    {
        var name = $"{wish.MissionGroup} {wish.Id}";
        var missions = PlayerMissions.Of(call);
        var mission = missions.Find(wish.Id, wish.MissionGroup, wish.Acquired)
            ?? throw Refusal.BadRequest(RefusalReason.MissionOver, $"{name} is not among the player's missions any more");
        var state = mission.State;
        if ((wish.Level ?? state.Level, wish.Restarts ?? state.Restarts) != (state.Level, state.Restarts))
            throw Refusal.BadRequest(RefusalReason.MissionOver, $"Level {wish.Level} of {name} was claimed before, perhaps on another device");
        // What the last claim's answer told of this level may be unknown to the stored missions.
        mission.TakeFromBooks();
        if (!mission.CanClaim) throw Refusal.BadRequest(RefusalReason.NotClaimable, $"{name} isn't done");
        var (currency, amount) = mission.Reward;
        call.Player.Wallet.Earn(currency, amount, $"Mission {name}, level {state.Level + 1}");
        if (currency == Currency.Coins) PaidTime.Of(call).TakeWhole(amount);
        mission.Begin(state.Level + 1);
        missions.CountDay(mission);
        missions.Save();
        return new MissionCompletionResponseDto { RewardType = currency, RewardAmount = amount };
    }

    protected override MissionCompletionResponseDto Complete(Call call, CompleteMissionRequest wish, MissionCompletionResponseDto answer) =>
        answer with { UpdatedMissions = PlayerMissions.Of(call).Tell(wish.Id, wish.MissionGroup) };
}
