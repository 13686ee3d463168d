using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Notes that the player begins to watch an advert.</summary>
internal sealed class BeginRewardedAd : ServiceFunction<BeginRewardedAdRequest, BeginRewardedAdReply>
{
    public override BeginRewardedAdReply Answer(Call call, BeginRewardedAdRequest wish)
    {
        AdvertClock.Begin(call, wish.Clip);
        return new BeginRewardedAdReply(Begun: true);
    }
}
