/*
 * Pays one entry of the monthly table per UTC day, and keeps the index and time of the last claim
 * in a document of the player. Answer checks the day, pays and writes the document. Complete reads
 * that document again, so its index and time are the stored ones even if nothing was paid.
 */
using System.Text.Json.Serialization;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Gifts;

/// <summary>Gives an administrator the next entry of the older monthly table, once on each day of the calendar.</summary>
internal sealed class ClaimDailyReward : ServiceFunction<ClaimDailyRewardRequest, ClaimDailyRewardReply>
{
    private const string Document = "DAILYREWARD";

    public override ClaimDailyRewardReply Answer(Call call, ClaimDailyRewardRequest wish)
    {
        if (!call.Player.IsAdmin) throw new Refusal(403, RefusalReason.NotAllowed, "Only administrators claim from the older table");
        var (last, today, table) = (LastOf(call.Player), DateOf(call.Now), call.Tables.Economy.MonthlyGifts);
        // A second claim on the same day neither pays nor moves the index.
        if (DateOf(last.Time) == today) return new ClaimDailyRewardReply();
        var isNewMonth = DateOf(last.Time) is var date && (date.Year, date.Month) != (today.Year, today.Month);
        // A new month begins at entry 0. Otherwise the next entry follows and the end leads back
        // to the start: in a table of 30, index 29 is followed by 0.
        var index = isNewMonth ? 0 : (last.Index + 1) % table.Length;
        call.Player.Wallet.Earn(table[index].Kind == "d" ? Currency.Diamonds : Currency.Coins, table[index].Amount, "Monthly table");
        call.Player.Documents.Write(Document, new Claim(index, call.Now));
        return new ClaimDailyRewardReply { Claimed = 1 };
    }

    protected override ClaimDailyRewardReply Complete(Call call, ClaimDailyRewardRequest wish, ClaimDailyRewardReply answer)
    {
        var last = LastOf(call.Player);
        return answer with { ClaimedIndex = last.Index, ClaimedTime = last.Time };
    }

    /// <summary>
    /// Before the first claim, time 0 stands for 1 January 1970, so the present month counts as new
    /// and entry 0 is paid.
    /// </summary>
    private static Claim LastOf(Player player) => player.Documents.Read<Claim>(Document) ?? new Claim(-1, 0);

    /// <summary>
    /// The day changes at midnight UTC: second 86,399 is still on the first day, 86,400 on the
    /// next.
    /// </summary>
    private static DateTime DateOf(long time) => DateTimeOffset.FromUnixTimeSeconds(time).UtcDateTime.Date;

    /// <summary>
    /// The names in the attributes are those in the stored document; with other names, claims
    /// already saved would no longer be recognised.
    /// </summary>
    private sealed record Claim([property: JsonPropertyName("claimedIndex")] int Index, [property: JsonPropertyName("claimedTime")] long Time);
}
