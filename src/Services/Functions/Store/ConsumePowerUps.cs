/*
 * Tries to take each requested type once and answers with the number that could be taken.
 */
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Uses up the power-ups that a player has chosen for a race.</summary>
internal sealed class ConsumePowerUps : ServiceFunction<ConsumePowerUpsRequest, ConsumePowerUpsReply>
{
    /// <summary>
    /// Distinct drops repeats: for 2, 2, 5 only 2 and 5 are tried, and Consumed is 1 if Take
    /// succeeds for just one. A missing list gives 0.
    /// </summary>
    public override ConsumePowerUpsReply Answer(Call call, ConsumePowerUpsRequest wish) =>
        new() { Consumed = (wish.PowerUpsToConsume ?? []).Distinct().Count(type => PowerUps.Take(call.Player, (PowerUp)type)) };

    protected override ConsumePowerUpsReply Complete(Call call, ConsumePowerUpsRequest wish, ConsumePowerUpsReply answer) =>
        answer with { NewPowerUps = PowerUps.Of(call.Player) };
}
