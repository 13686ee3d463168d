using System.Text.Json.Serialization;
using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Gifts;

/// <summary>A new player's gifts: one every 24 hours until the last is taken. Days may be missed.</summary>
/// <param name="ClaimedIndex">The last one taken; -1 before the first.</param>
internal sealed record LandingGifts(
    [property: JsonPropertyName("claimedTime")] long ClaimedTime, [property: JsonPropertyName("claimedIndex")] int ClaimedIndex)
{
    private const string Document = "LANDING_DAILYREWARD";

    public static LandingGifts Of(Player player) => player.Documents.Read<LandingGifts>(Document) ?? new LandingGifts(0, -1);

    /// <summary>Whether the daily gifts have taken over.</summary>
    public bool AreOver(Call call) =>
        ClaimedIndex + 1 >= call.Tables.Economy.LandingGifts.Length || DailyGifts.Of(call.Player).ClaimedTime > 0;

    /// <summary>The next gift, or nothing while it isn't due.</summary>
    public RewardRow? Take(Call call)
    {
        if (AreOver(call) || call.Now - ClaimedTime < TimeSpan.SecondsPerDay) return null;
        var taken = new LandingGifts(call.Now, ClaimedIndex + 1);
        call.Player.Documents.Write(Document, taken);
        return call.Tables.Economy.LandingGifts[taken.ClaimedIndex];
    }
}
