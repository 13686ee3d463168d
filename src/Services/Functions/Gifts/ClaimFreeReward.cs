/*
 * FreeRewards.Take deals with the wish, and Answer returns an empty reply; Complete fills it with
 * what FreeRewards.Tell reports about the caller.
 */
using Duneshift.Services.Gifts;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Gives a free reward that needs no advert now.</summary>
internal sealed class ClaimFreeReward : ServiceFunction<ClaimFreeRewardRequest, ModelUpdatesResponse>
{
    public override ModelUpdatesResponse Answer(Call call, ClaimFreeRewardRequest wish)
    {
        FreeRewards.Take(call, wish);
        return new ModelUpdatesResponse();
    }

    protected override ModelUpdatesResponse Complete(Call call, ClaimFreeRewardRequest wish, ModelUpdatesResponse answer) =>
        answer with { FreeRewards = FreeRewards.Tell(call) };
}
