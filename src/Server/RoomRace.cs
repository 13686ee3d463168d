using Duneshift.Services;

namespace Duneshift.Server;

/// <summary>A race of two as the rooms see it. They reckon its start from both players' consent, so neither can claim another.</summary>
internal sealed class RoomRace
{
    private readonly long m_Start = Environment.TickCount64 + HostedServices.SecondsToStart * 1000;

    /// <summary>By which the services know it; set before they are told anything else of it.</summary>
    public long Id { get; set; }

    public long Milliseconds => Environment.TickCount64 - m_Start;

    public bool HasBegun => Milliseconds >= 0;

    /// <summary>A player's own countdown ends a little later, as the game says; but nobody is believed to count for long.</summary>
    public bool HasBegunFor(Seat seat) => Milliseconds >= (seat.HasStarted ? 0 : HostedServices.SecondsOfDoubt * 1000);
}
