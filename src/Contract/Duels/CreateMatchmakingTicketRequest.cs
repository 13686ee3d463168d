namespace Duneshift.Contract;

/// <summary>Begins the search for an opponent.</summary>
/// <param name="Room">The room of the search; only players in the same one are matched.</param>
/// <param name="CompatVersion">Only games with the same value are matched.</param>
/// <param name="RoomVersion">The game's <see cref="RoomVersion.Current"/>; earlier games don't say it.</param>
internal sealed record CreateMatchmakingTicketRequest(int VehicleScore, float Elo, string Room, string CompatVersion, int RoomVersion)
    : IRequest<CreateMatchmakingTicketReply>
{
    /// <summary>Matches only those who name the same one, in place of a room.</summary>
    public string? RoomKey { get; init; }

    /// <summary>The player's car, with such a key.</summary>
    public string? CustomData { get; init; }
}
