using Duneshift.Services;

namespace Duneshift.Server;

/// <summary>
/// A duel in the rooms. Its start is calculated from both players' consent, so that neither can claim another time.
/// </summary>
internal sealed class RoomRace
{
    private readonly long m_Start = Environment.TickCount64 + HostedServices.SecondsToStart * 1000;

    /// <summary>The duel's id in the services; set before anything else is reported about it.</summary>
    public long Id { get; set; }

    public long Milliseconds => Environment.TickCount64 - m_Start;

    public bool HasBegun => Milliseconds >= 0;

    /// <summary>
    /// Whether the race has begun for a player. Their own countdown ends a little later and is reported by the game, but only
    /// accepted for a limited time.
    /// </summary>
    public bool HasBegunFor(Seat seat) => Milliseconds >= (seat.HasStarted ? 0 : HostedServices.SecondsOfDoubt * 1000);
}
