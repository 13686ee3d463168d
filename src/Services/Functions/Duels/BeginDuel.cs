/*
 * Hands both players of the request to Duel.Begin, whose result goes into the reply as it is.
 */
using Duneshift.Services.Duels;

namespace Duneshift.Services.Functions.Duels;

/// <summary>Both players are ready for the countdown.</summary>
internal sealed class BeginDuel : ServiceFunction<BeginDuelRequest, BeginDuelReply>
{
    public override bool IsForServer => true;

    public override BeginDuelReply Answer(Call call, BeginDuelRequest wish) => new(Duel.Begin(call, wish.First, wish.Second));
}
