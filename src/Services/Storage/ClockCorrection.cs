using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Services.Players;

namespace Duneshift.Services.Storage;

/// <summary>
/// Puts all stored times right after a clock that was ahead: otherwise players would have to wait until it has caught up.
/// </summary>
internal sealed class ClockCorrection
{
    /// <summary>Systems correct their clocks by seconds all the time, which holds nobody back.</summary>
    private const int LeastSeconds = 60;

    private readonly Database m_Data;
    private readonly long m_Latest;
    private readonly long m_Now;
    private readonly long m_LongestOnSale;

    private ClockCorrection(Database data, long latest, long now, long longestOnSale) =>
        (m_Data, m_Latest, m_Now, m_LongestOnSale) = (data, latest, now, longestOnSale);

    /// <summary>By how much the clock was ahead, as far as can be told: nobody knows how much time has passed since.</summary>
    private long Shift => m_Latest - m_Now;

    /// <summary>True if the clock had been ahead, so that running games may show wrong times.</summary>
    /// <param name="data">The database to correct.</param>
    /// <param name="now">The present time in epoch seconds.</param>
    /// <param name="longestOnSale">The most seconds that can be bought of anything.</param>
    public static bool Apply(Database data, long now, long longestOnSale)
    {
        var latest = Player.LatestSeen(data);
        if (latest - now < LeastSeconds) return false;
        new ClockCorrection(data, latest, now, longestOnSale).Apply();
        return true;
    }

    private void Apply()
    {
        foreach (var (table, column, rows) in StoredTimes.Columns)
            m_Data.Run($"UPDATE {table} SET {column} = min($2, {column} - $1) WHERE {column} > $2 AND {rows}", Shift, m_Now);
        // On the boards only the present week counts, and the next one mustn't begin with points.
        m_Data.Run("UPDATE statistics SET period = $1 WHERE period > $1", Statistics.WeekOf(m_Now));

        foreach (var account in m_Data.Rows("SELECT id FROM accounts", row => row.GetString(0)))
        {
            var documents = m_Data.Rows("SELECT name, value FROM documents WHERE account = $1", row => (Name: row.GetString(0), Text: row.GetString(1)), account);
            foreach (var (name, text) in documents)
                if (Correct(name, text) is { } corrected) new Documents(m_Data, account).WriteText(name, corrected);
        }

        foreach (var (id, text) in m_Data.Rows("SELECT id, value FROM duels", row => (row.GetInt64(0), row.GetString(1))))
            if (Correct("duels", text) is { } corrected) m_Data.Run("UPDATE duels SET value = $2 WHERE id = $1", id, corrected);
    }

    /// <summary>The corrected text; null if there is nothing to correct.</summary>
    private string? Correct(string document, string text)
    {
        if (!StoredTimes.AreIn(document)) return null;
        JsonNode? root;
        try
        {
            root = JsonNode.Parse(text);
        }
        catch (JsonException)
        {
            // One damaged document mustn't lock everybody out.
            return null;
        }

        var wrong = StoredTimes.NumbersIn(document, root)
            .Where(number => number.Meaning is not (null or TimeMeaning.Name) && number.Value.GetValue<long>() > m_Now).ToList();
        foreach (var (_, value, meaning) in wrong) value.ReplaceWith(Correct(value.GetValue<long>(), meaning!.Value));
        return wrong.Count > 0 ? root!.ToJsonString(ServiceJson.Options) : null;
    }

    private long Correct(long time, TimeMeaning meaning) => meaning switch
    {
        TimeMeaning.Moment => Math.Min(m_Now, time - Shift),
        TimeMeaning.Until when Shift > m_LongestOnSale => Math.Min(time, m_Now + Math.Max(time - m_Latest, m_LongestOnSale)),
        TimeMeaning.DayBegin => m_Now - TimeSpan.SecondsPerDay + (time - m_Now) % TimeSpan.SecondsPerDay,
        _ => time,
    };
}
