using Duneshift.Services.Functions;

namespace Duneshift.Services.Players;

/// <summary>How many adverts a player may watch towards items in a day, which begins with the first of them.</summary>
internal static class AdvertLimit
{
    private const string Document = "RewardedAd";

    public static RewardedAdDto Of(Call call)
    {
        var most = call.Tables.Economy.RewardedAd.MaxRewardedAdClaimsPerDay;
        var stored = call.Player.Documents.Read<RewardedAdDto>(Document);
        return stored == null || call.Now - stored.LastRewardedAdClaimDayStart > TimeSpan.SecondsPerDay
            ? new RewardedAdDto(call.Now, 0, most)
            : stored with { MaxRewardedAdClaimsPerDay = most };
    }

    /// <summary>Counts one more, or refuses it.</summary>
    public static void Take(Call call)
    {
        var limit = Of(call);
        if (limit.RewardedAdClaimsToday >= limit.MaxRewardedAdClaimsPerDay)
            throw Refusal.BadRequest(RefusalReason.EnoughForToday, $"Only {limit.MaxRewardedAdClaimsPerDay} adverts a day count towards items");
        call.Player.Documents.Write(Document, limit with { RewardedAdClaimsToday = limit.RewardedAdClaimsToday + 1 });
    }
}
