using Duneshift.Services.Players;

namespace Duneshift.Services.Storage;

/// <summary>
/// The time by which requests are answered. A machine whose battery is empty starts in a year long past, until the network tells it the
/// time; meanwhile it goes on from when anybody was seen last.
/// </summary>
internal sealed class ServiceTime(Database data, TimeProvider clock)
{
    /// <summary>No clock that is right shows an earlier time: the game wasn't made yet.</summary>
    private static readonly DateTimeOffset m_Earliest = new(2026, 12, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>When anybody had been seen last as the clock turned out to be wrong, and its timestamp then; null while it is right.</summary>
    private (DateTimeOffset Time, long Stamp)? m_WrongSince;

    public DateTimeOffset Now
    {
        get
        {
            var shown = clock.GetUtcNow();
            if (shown >= m_Earliest)
            {
                m_WrongSince = null;
                return shown;
            }

            var since = m_WrongSince ??= (DateTimeOffset.FromUnixTimeSeconds(Player.LatestSeen(data)), clock.GetTimestamp());
            var passed = since.Time + clock.GetElapsedTime(since.Stamp);
            // Whoever has always played by such a clock goes on with it.
            return passed > shown ? passed : shown;
        }
    }
}
