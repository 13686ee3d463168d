/*
 * Ticket.Cancel gets only the call and nothing from the request; the reply says cancelled whenever
 * that returns without an exception.
 */
using Duneshift.Services.Duels;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Ends the player's search.</summary>
internal sealed class CancelMatchmakingTickets : ServiceFunction<CancelMatchmakingTicketsRequest, CancelMatchmakingTicketsReply>
{
    public override CancelMatchmakingTicketsReply Answer(Call call, CancelMatchmakingTicketsRequest wish)
    {
        Ticket.Cancel(call);
        return new CancelMatchmakingTicketsReply(Cancelled: true);
    }
}
