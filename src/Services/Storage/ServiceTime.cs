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

    /// <summary>The time at which the clock was first seen to be wrong, and its timestamp then; null while it is right.</summary>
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

            // Who has played by such a clock before goes on with it.
            var latest = DateTimeOffset.FromUnixTimeSeconds(Player.LatestSeen(data));
            var since = m_WrongSince ??= (latest > shown ? latest : shown, clock.GetTimestamp());
            return since.Time + clock.GetElapsedTime(since.Stamp);
        }
    }
}
