/*
 * Answers with the player's belongings, balances and expressions.
 */
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

internal sealed class GetUserInventory : ServiceFunction<GetUserInventoryRequest, GetUserInventoryReply>
{
    /// <summary>
    /// Whatever the reply derives from, no RequestId is needed and a repeat lists the inventory
    /// afresh.
    /// </summary>
    public override bool TakesEffectOnce => false;

    public override GetUserInventoryReply Answer(Call call, GetUserInventoryRequest wish) =>
        new(call.Player.Belongings.List(), call.Player.Wallet.Balances(), OwnedExpressions.Of(call.Player));
}
