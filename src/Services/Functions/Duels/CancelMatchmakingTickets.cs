using Duneshift.Services.Duels;

namespace Duneshift.Services.Functions.Duels;

/// <summary>The player looks for nobody any more.</summary>
internal sealed class CancelMatchmakingTickets : UntypedFunction
{
    public override object Answer(Call call)
    {
        Ticket.Cancel(call);
        return new { Cancelled = true };
    }
}
