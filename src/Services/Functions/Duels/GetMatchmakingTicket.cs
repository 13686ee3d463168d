using Duneshift.Services.Duels;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Answers the id of the match as soon as there is an opponent; both get the same.</summary>
internal sealed class GetMatchmakingTicket : UntypedFunction
{
    public override object Answer(Call call) => Ticket.Ask(call, call.Arguments<Values>().TicketId) is { } ticket
        ? new { MatchId = ticket.Match }
        : throw Refusal.BadRequest("UnknownTicket", "The ticket was taken back, or is too old");

    private sealed record Values(string TicketId);
}
