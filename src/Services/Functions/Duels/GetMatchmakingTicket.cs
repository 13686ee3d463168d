using Duneshift.Services.Duels;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Answers the id of the match as soon as there is an opponent; both get the same.</summary>
internal sealed class GetMatchmakingTicket : ServiceFunction<GetMatchmakingTicketRequest, GetMatchmakingTicketReply>
{
    public override GetMatchmakingTicketReply Answer(Call call, GetMatchmakingTicketRequest wish) => Ticket.Ask(call, wish.TicketId) is { } ticket
        ? new GetMatchmakingTicketReply(ticket.Match)
        : throw Refusal.BadRequest("UnknownTicket", "The ticket was taken back, or is too old");
}
