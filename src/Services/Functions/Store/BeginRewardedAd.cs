using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Notes that the player begins to watch an advert.</summary>
internal sealed class BeginRewardedAd : UntypedFunction
{
    public override object Answer(Call call)
    {
        AdvertClock.Begin(call, call.Arguments<Values>().Clip);
        return new { Begun = true };
    }

    private sealed record Values(string? Clip);
}
