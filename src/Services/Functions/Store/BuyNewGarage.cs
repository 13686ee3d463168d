using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells room for five more cars.</summary>
internal sealed class BuyNewGarage : UntypedFunction
{
    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        call.Player.Wallet.Spend(Currency.Coins, call.Tables.Economy.GaragePrice, "Bought a garage");
        call.Player.Statistics.Add(GarageLayout.Count, 1);
        return new { Bought = true };
    }

    public override object Standing(Call call) => new { OWNED_GARAGE_COUNT = GarageLayout.CountOf(call.Player), CO = call.Player.Wallet.Coins };
}
