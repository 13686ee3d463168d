using Duneshift.Services.Duels;

namespace Duneshift.Services.Functions.Duels;

/// <summary>The player looks for nobody any more.</summary>
internal sealed class CancelMatchmakingTickets : ServiceFunction<CancelMatchmakingTicketsRequest, CancelMatchmakingTicketsReply>
{
    public override CancelMatchmakingTicketsReply Answer(Call call, CancelMatchmakingTicketsRequest wish)
    {
        Ticket.Cancel(call);
        return new CancelMatchmakingTicketsReply(Cancelled: true);
    }
}
