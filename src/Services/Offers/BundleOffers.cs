using Duneshift.Services.Functions;

namespace Duneshift.Services.Offers;

/// <summary>
/// The changing offers: three that are replaced at midnight UTC and can be bought once each, and a special one that stays until
/// it is bought.
/// </summary>
internal sealed class BundleOffers
{
    private const string Document = "BundleOffers";

    /// <summary>Who saw an offer before midnight may still be at the till with it.</summary>
    private const int LateSeconds = 600;

    private readonly Call m_Call;
    private readonly long m_Day;
    private readonly Saved m_Saved;

    private BundleOffers(Call call)
    {
        (m_Call, m_Day) = (call, call.Now / TimeSpan.SecondsPerDay);
        m_Saved = call.Player.Documents.Read<Saved>(Document) ?? new Saved([], 0);
    }

    private BundleOffer Special => m_Call.Tables.Economy.SpecialOffers[m_Saved.SpecialIndex % m_Call.Tables.Economy.SpecialOffers.Length];

    public static BundleOffers Of(Call call) => new(call);

    public UserSpecialOffer TellSpecial() => new(m_Saved.SpecialIndex, Special);

    public UserLimitedOffer TellLimited() => new(m_Day * TimeSpan.SecondsPerDay, OffersOf(m_Day), OffersOf(m_Day - 1));

    /// <summary>An offer that can be paid for now, or null.</summary>
    public BundleOffer? Find(string? id) => id == Special.Id ? Special : DayOf(id) is { } day ? OffersOf(day).First(offer => offer.Id == id) : null;

    /// <summary>Notes that an offer was paid for.</summary>
    public void Take(string id)
    {
        var saved = id == Special.Id
            ? m_Saved with { SpecialIndex = m_Saved.SpecialIndex + 1 }
            : m_Saved with { Taken = [.. m_Saved.Taken.Where(taken => taken.Day >= m_Day - 1), new Taken(DayOf(id)!.Value, id)] };
        m_Call.Player.Documents.Write(Document, saved);
    }

    private long? DayOf(string? id) =>
        OffersOf(m_Day).Exists(offer => offer.Id == id) ? m_Day
        : m_Call.Now % TimeSpan.SecondsPerDay < LateSeconds && OffersOf(m_Day - 1).Exists(offer => offer.Id == id) ? m_Day - 1
        : null;

    private List<BundleOffer> OffersOf(long day)
    {
        var sets = m_Call.Tables.Economy.LimitedOffers;
        return [.. sets[day % sets.Length].Where(offer => !m_Saved.Taken.Contains(new Taken(day, offer.Id!)))];
    }

    private sealed record Saved(Taken[] Taken, int SpecialIndex);

    private sealed record Taken(long Day, string Id);
}
