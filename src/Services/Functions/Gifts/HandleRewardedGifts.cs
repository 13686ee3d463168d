using Duneshift.Services.Gifts;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Returns the state of the gifts for adverts, or grants the next one.</summary>
internal sealed class HandleRewardedGifts : ServiceFunction<HandleRewardedGiftsRequest, HandleRewardedGiftsReply>
{
    public override HandleRewardedGiftsReply Answer(Call call, HandleRewardedGiftsRequest wish) =>
        new() { BalanceChange = wish.Watch == 1 ? VideoGifts.Of(call, wish.Vc).Take(wish.Gift) : 0 };

    protected override HandleRewardedGiftsReply Complete(Call call, HandleRewardedGiftsRequest wish, HandleRewardedGiftsReply answer) =>
        VideoGifts.Of(call, wish.Vc).Tell(answer);
}
