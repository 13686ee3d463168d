using Duneshift.Services.Functions;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Gifts;

/// <summary>
/// Gifts of coins or of diamonds for watched adverts, taken in order. Each opens some time after the one before was taken, and
/// a day after the first of them they begin anew.
/// </summary>
internal sealed class VideoGifts
{
    /// <summary>Adverts that were watched for a gift and have not been spent.</summary>
    public const string Adverts = "GiftAdverts";

    private readonly Call m_Call;
    private readonly string m_Currency;
    private readonly EconomyTable.VideoGiftsRow m_Table;
    private Saved m_Saved;

    private VideoGifts(Call call, string currency)
    {
        (m_Call, m_Currency) = (call, currency);
        m_Table = call.Tables.Economy.Gifts.Of(currency) ?? throw Refusal.BadRequest(RefusalReason.InvalidArguments, $"There are no gifts of \"{currency}\"");
        m_Saved = call.Player.Documents.Read<Saved>(Document) ?? new Saved(0, 0, 0);
        if (SecondsToReset == 0) m_Saved = new Saved(0, 0, 0);
    }

    private string Document => "VideoGifts" + m_Currency;

    private int SecondsToReset => (int)Math.Clamp(m_Saved.Begun + m_Table.ResetSeconds - m_Call.Now, 0, m_Table.ResetSeconds);

    public static VideoGifts Of(Call call, string? currency) => new(call, currency ?? "");

    /// <summary>Takes the next gift and answers what it brought: nothing while it isn't open or no advert was watched for it.</summary>
    /// <param name="wish">The one that is meant.</param>
    public int Take(int? wish)
    {
        var (player, index) = (m_Call.Player, m_Saved.Taken);
        if ((wish ?? index) != index) return 0;
        if (index >= m_Table.Slots.Length || SecondsTo(index) > 0 || player.Statistics[Adverts] <= 0) return 0;
        var reward = RewardOf(index);
        player.Statistics.Add(Adverts, -1);
        player.Wallet.Earn(m_Currency, reward, $"Gift {index + 1} for an advert");
        m_Saved = new Saved(index == 0 ? m_Call.Now : m_Saved.Begun, index + 1, m_Call.Now);
        player.Documents.Write(Document, m_Saved);
        return reward;
    }

    public HandleRewardedGiftsReply Tell(HandleRewardedGiftsReply answer) => answer with
    {
        VirtualCurrency = m_Currency,
        ResetSeconds = SecondsToReset,
        Gifts = [.. m_Table.Slots.Select((_, index) => new VideoGift(index < m_Saved.Taken ? 1 : 0, RewardOf(index), SecondsTo(index)))],
        // If the answer with the gift got lost, the player needn't watch another one.
        IsWatched = m_Call.Player.Statistics[Adverts] > 0,
    };

    /// <summary>A gift's time begins once the one before it is taken.</summary>
    private int SecondsTo(int index)
    {
        var wait = m_Table.Slots[index].WaitSeconds;
        return index < m_Saved.Taken ? 0 : index > m_Saved.Taken ? wait : (int)Math.Clamp(m_Saved.LastTaken + wait - m_Call.Now, 0, wait);
    }

    private int RewardOf(int index)
    {
        var reward = m_Table.Slots[index].Reward;
        return m_Currency == Currency.Coins
            ? (int)Math.Round(reward * (1 + m_Call.Tables.Economy.Gifts.CoinGrowthPerLevel * (m_Call.Player.Level - 1)))
            : reward;
    }

    private sealed record Saved(long Begun, int Taken, long LastTaken);
}
