namespace Duneshift.Contract;

/// <summary>Begins the search for an opponent.</summary>
/// <param name="Room">Only those who search in the same one meet.</param>
/// <param name="CompatVersion">Games that don't understand each other never meet.</param>
internal sealed record CreateMatchmakingTicketRequest(int VehicleScore, float Elo, string Room, string CompatVersion)
    : IRequest<CreateMatchmakingTicketReply>;
