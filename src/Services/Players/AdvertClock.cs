using Duneshift.Services.Functions;

namespace Duneshift.Services.Players;

/// <summary>A clip takes its time: of two that are said to be finished within one clip's length, one was not watched.</summary>
/// <param name="Next">The earliest moment at which the next clip can end.</param>
internal sealed record AdvertClock(long Next)
{
    private const string Document = "AdvertClock";

    /// <summary>A report may travel faster than the one before it; what that gains is missing at the next one.</summary>
    private const int Allowance = 2;

    /// <summary>Counts a clip as watched, or refuses it.</summary>
    public static void Take(Call call)
    {
        var next = call.Player.Documents.Read<AdvertClock>(Document)?.Next ?? 0;
        var length = call.Tables.Economy.RewardedAd.ClipSeconds;
        // A clock that was put back must not keep the player from watching.
        if (call.Now < next - Allowance && call.Now >= next - length - Allowance)
            throw Refusal.BadRequest("TooSoon", $"A clip lasts {length} seconds");
        call.Player.Documents.Write(Document, new AdvertClock(Math.Clamp(next, call.Now, call.Now + Allowance) + length));
    }
}
