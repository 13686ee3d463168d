using System.Text.Json.Serialization;
using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Gifts;

/// <summary>
/// A gift every 24 hours, in a repeating list that starts over after a missed day. Some days of a longer round also bring a special
/// gift. That round counts gifts instead of days, so a missed day only delays it.
/// </summary>
/// <param name="ClaimedIndex">The last gift taken; -1 before the first.</param>
/// <param name="SpecialDay">The day of the round that it was, counted from 0.</param>
/// <param name="RoundBegun">When the round's first gift was taken.</param>
internal sealed record DailyGifts(
    [property: JsonPropertyName("claimedTime")] long ClaimedTime, [property: JsonPropertyName("claimedIndex")] int ClaimedIndex,
    [property: JsonPropertyName("specialRewardDayTracker")] int SpecialDay, [property: JsonPropertyName("day0ClaimedTime")] long RoundBegun)
{
    private const string Document = "DAILYREWARD2";

    public static DailyGifts Of(Player player) => player.Documents.Read<DailyGifts>(Document) ?? new DailyGifts(0, -1, -1, 0);

    /// <summary>
    /// To be called when a player comes back, before the visit is noted. Whoever was here in the last two days hasn't missed one: on an
    /// evening that begins earlier than the one before, the gift isn't due yet.
    /// </summary>
    public static void Resume(Call call)
    {
        var gifts = Of(call.Player);
        if (gifts.ClaimedTime == 0 || !IsMissed(gifts.ClaimedTime, call)) return;
        // A list that starts over is written down at once. At a second login before the claim, this visit would count.
        var last = IsMissed(call.Player.Statistics[Statistics.Activity], call) ? -1 : gifts.ClaimedIndex;
        call.Player.Documents.Write(Document, gifts with { ClaimedTime = call.Now - TimeSpan.SecondsPerDay, ClaimedIndex = last });
    }

    /// <summary>The next gift and a special one with it, or nothing while none is due.</summary>
    public RewardRow? Take(Call call)
    {
        var (economy, landing) = (call.Tables.Economy, LandingGifts.Of(call.Player));
        if (!landing.AreOver(call) || call.Now - Math.Max(ClaimedTime, landing.ClaimedTime) < TimeSpan.SecondsPerDay) return null;
        var isNewRound = call.Now - RoundBegun >= economy.SpecialGiftRoundDays * TimeSpan.SecondsPerDay;
        var lastDay = economy.SpecialGifts.Max(gift => gift.DayIndex);
        var taken = new DailyGifts(
            call.Now, IsMissed(ClaimedTime, call) ? 0 : (ClaimedIndex + 1) % economy.DailyGifts.Length,
            isNewRound ? 0 : Math.Min(SpecialDay + 1, lastDay), isNewRound ? call.Now : RoundBegun);
        call.Player.Documents.Write(Document, taken);

        // A round that is complete waits for its end and brings nothing twice.
        var special = economy.SpecialGifts.Where(gift => gift.DayIndex == taken.SpecialDay && (isNewRound || SpecialDay < lastDay));
        return new RewardRow("Multiple", null, 0, null, [economy.DailyGifts[taken.ClaimedIndex], .. special.Select(gift => gift.Reward)], null);
    }

    /// <summary>Whether a day has been missed since then.</summary>
    private static bool IsMissed(long since, Call call) => call.Now - since >= 2 * TimeSpan.SecondsPerDay;
}
