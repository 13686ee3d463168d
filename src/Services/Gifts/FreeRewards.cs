using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Gifts;

/// <summary>
/// Small rewards in stages: first free, then for adverts, then none. They start again a day after the last claim.
/// </summary>
internal static class FreeRewards
{
    private const string Document = "FreeRewards";

    private static readonly Claim m_None = new(0, 0);

    /// <summary>The stages of each kind, and how far the player is.</summary>
    public static FreeRewardsDto Tell(Call call)
    {
        var claims = ClaimsOf(call.Player);
        return new FreeRewardsDto(call.Tables.Economy.FreeRewards.Rewards.ToDictionary(reward => reward.Key, reward =>
        {
            var claim = claims.GetValueOrDefault(reward.Key, m_None);
            return new FreeRewardsDto.MultiStageRewardDto(reward.Value.Stages, claim.LastClaimTime, claim.StageIndex);
        }));
    }

    /// <summary>Gives a reward for nothing, if it is still the one that was asked for.</summary>
    public static void Take(Call call, ClaimFreeRewardRequest wish)
    {
        var last = ClaimsOf(call.Player).GetValueOrDefault(wish.RewardType, m_None);
        if ((wish.StageIndex ?? last.StageIndex, wish.LastClaimTime ?? last.LastClaimTime) != (last.StageIndex, last.LastClaimTime))
            throw Refusal.BadRequest(RefusalReason.NotClaimable, $"Free reward {wish.RewardType} was claimed before");
        Take(call, wish.RewardType, MultiStageClaimableStageType.FreeClaim);
    }

    /// <summary>Gives the next reward of a kind, if it is to be had in this way.</summary>
    public static void Take(Call call, int kind, MultiStageClaimableStageType way)
    {
        if (!call.Tables.Economy.FreeRewards.Rewards.TryGetValue(kind, out var reward))
            throw Refusal.BadRequest(RefusalReason.InvalidArguments, $"There is no free reward {kind}");
        var claims = ClaimsOf(call.Player);
        var isNewDay = !claims.TryGetValue(kind, out var last) || call.Now - last.LastClaimTime >= TimeSpan.SecondsPerDay;
        var index = isNewDay ? 0 : last!.StageIndex;
        var stage = reward.Stages[index];
        // An advert may end when the next day has begun.
        if (stage.StageType != way && stage.StageType != MultiStageClaimableStageType.FreeClaim)
            throw Refusal.BadRequest(RefusalReason.NotClaimable, $"Free reward {kind} stands at {stage.StageType}");
        Rewards.Grant(call.Player, Describe(kind, stage.Amount), "Free reward");
        claims[kind] = new Claim(call.Now, (index + 1) % reward.Stages.Length);
        call.Player.Documents.Write(Document, claims);
    }

    /// <summary>Kind 0 brings diamonds, 1 fuel and 2 coins.</summary>
    private static RewardRow Describe(int kind, int amount) =>
        new(kind == 1 ? "Fuel" : "Currency", kind == 0 ? Currency.Diamonds : Currency.Coins, amount, null, null, null);

    private static Dictionary<int, Claim> ClaimsOf(Player player) => player.Documents.Read<Dictionary<int, Claim>>(Document) ?? [];

    /// <param name="StageIndex">The next one.</param>
    private sealed record Claim(long LastClaimTime, int StageIndex);
}
