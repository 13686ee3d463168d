using Duneshift.Services.Duels;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Returns the id of the match as soon as there is an opponent; both players get the same one.</summary>
internal sealed class GetMatchmakingTicket : ServiceFunction<GetMatchmakingTicketRequest, GetMatchmakingTicketReply>
{
    public override GetMatchmakingTicketReply Answer(Call call, GetMatchmakingTicketRequest wish) => Ticket.Ask(call, wish.TicketId) is { } ticket
        ? new GetMatchmakingTicketReply(ticket.Match)
        : throw Refusal.BadRequest(RefusalReason.UnknownTicket, "The ticket was taken back, or is too old");
}
