using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

internal sealed class GetUserInventory : UntypedFunction
{
    public override object Answer(Call call) => new
    {
        Inventory = call.Player.Belongings.List(),
        Currencies = call.Player.Wallet.Balances(),
        ExpressionsInventory = OwnedExpressions.Of(call.Player),
    };
}
