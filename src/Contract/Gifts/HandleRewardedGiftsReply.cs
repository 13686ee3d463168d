using System.Text.Json.Serialization;

namespace Duneshift.Contract;

internal sealed record HandleRewardedGiftsReply : Balances
{
    public string VirtualCurrency { get; init; } = "";

    public int Balance => (VirtualCurrency == Currency.Coins ? CO : DI) ?? 0;

    /// <summary>What this claim has brought.</summary>
    public int BalanceChange { get; init; }

    /// <summary>Until they begin anew; 0 also before the first is taken.</summary>
    [JsonPropertyName("resetSeconds")]
    public int ResetSeconds { get; init; }

    [JsonPropertyName("gifts")]
    public List<VideoGift> Gifts { get; init; } = [];

    /// <summary>A video was watched whose gift never came: the next one needs none.</summary>
    [JsonPropertyName("isWatched")]
    public bool IsWatched { get; init; }
}
