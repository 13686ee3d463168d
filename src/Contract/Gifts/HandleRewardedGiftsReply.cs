using System.Text.Json.Serialization;

namespace Duneshift.Contract;

internal sealed record HandleRewardedGiftsReply : Balances
{
    public string VirtualCurrency { get; init; } = "";

    public int Balance => (VirtualCurrency == Currency.Coins ? CO : DI) ?? 0;

    /// <summary>The amount that this claim has brought.</summary>
    public int BalanceChange { get; init; }

    /// <summary>Seconds until the gifts start again; also 0 before the first was claimed.</summary>
    [JsonPropertyName("resetSeconds")]
    public int ResetSeconds { get; init; }

    [JsonPropertyName("gifts")]
    public List<VideoGift> Gifts { get; init; } = [];

    /// <summary>Whether a video was watched whose gift never arrived, so that the next gift needs no video.</summary>
    [JsonPropertyName("isWatched")]
    public bool IsWatched { get; init; }
}
