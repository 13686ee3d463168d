using Duneshift.Services.Gifts;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Tells the gifts that are to be had for adverts, or gives the next of them.</summary>
internal sealed class HandleRewardedGifts : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        var gifts = VideoGifts.Of(call, wish.Vc);
        return new { BalanceChange = wish.Watch == 1 ? gifts.Take() : 0, VirtualCurrency = wish.Vc };
    }

    public override object Standing(Call call) => VideoGifts.Of(call, call.Arguments<Values>().Vc).Tell();

    /// <param name="Watch">1 to take the next gift.</param>
    /// <param name="Vc">The currency of the gifts.</param>
    private sealed record Values(int Watch, string? Vc);
}
