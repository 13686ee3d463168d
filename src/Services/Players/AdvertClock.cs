using Duneshift.Services.Functions;

namespace Duneshift.Services.Players;

/// <summary>
/// The clips that a player has begun. They can only be watched one after the other, even if several reports arrive at once: each
/// counts after its own length has passed, and for one request only.
/// </summary>
/// <param name="Clips">By their ids, with the moment from which each counts; 0 once it has.</param>
internal sealed record AdvertClock(Dictionary<string, long> Clips)
{
    private const string Document = "BegunAdverts";

    /// <summary>More than anybody watches without a connection; then the game tells of all of them before it claims the first reward.</summary>
    private const int MostWaiting = 200;

    private const int LongestId = 64;

    public static void Begin(Call call, string? clip)
    {
        if (clip is not { Length: > 0 and <= LongestId }) throw Refusal.BadRequest(RefusalReason.InvalidArguments, "The clip needs an id");
        var clips = Of(call);
        if (clips.ContainsKey(clip)) return;
        var begun = clips.OrderBy(other => other.Value).TakeLast(MostWaiting).ToDictionary();
        begun[clip] = Math.Max(call.Now, begun.Values.DefaultIfEmpty().Max()) + call.Tables.Economy.RewardedAd.ClipSeconds;
        call.Player.Documents.Write(Document, new AdvertClock(begun));
    }

    /// <summary>Counts a clip as watched, or refuses it for now.</summary>
    public static void Spend(Call call, string? clip)
    {
        var clips = Of(call);
        if (clips.GetValueOrDefault(clip ?? "") is not (> 0 and var ready))
            throw Refusal.BadRequest(RefusalReason.UnknownClip, "The clip was never begun, or has counted");
        if (call.Now < ready) throw new Refusal(429, RefusalReason.TooSoon, $"A clip lasts {call.Tables.Economy.RewardedAd.ClipSeconds} seconds");
        // A game that missed the answer may say once more that it began.
        clips[clip!] = 0;
        call.Player.Documents.Write(Document, new AdvertClock(clips));
    }

    private static Dictionary<string, long> Of(Call call) => call.Player.Documents.Read<AdvertClock>(Document)?.Clips ?? [];
}
