using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Store;

/// <summary>Sells several power-ups for less.</summary>
internal sealed class BuyPowerUpBundle : PowerUpSale
{
    protected override EconomyTable.PowerUpBundleRow Choose(Call call)
    {
        var id = call.Arguments<Values>().Id;
        return Array.Find(call.Tables.Economy.PowerUpBundles.Bundles, bundle => bundle.Id == id)
            ?? throw Refusal.BadRequest("NotOnSale", $"There is no bundle \"{id}\"");
    }

    private sealed record Values(string? Id);
}
