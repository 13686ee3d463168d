namespace Duneshift.Services.Functions.Store;

/// <summary>Fills fuel into the tank for an advert that was watched for it.</summary>
internal sealed class BuyFuel : ServiceFunction
{
    /// <summary>Adverts that were watched for fuel and have not been spent.</summary>
    public const string Adverts = "FuelAdverts";

    public override bool TakesEffectOnce => true;

    public override object Answer(Call call)
    {
        var player = call.Player;
        if (call.Arguments<Values>().BuyType != "ad") throw Refusal.BadRequest("NotOnSale", "Fuel is only given for adverts");
        if (player.Statistics[Adverts] <= 0) throw Refusal.BadRequest("AdvertsMissing", "No advert was watched for fuel");
        player.Statistics.Add(Adverts, -1);
        player.Tank.Fill(call.Tables.Economy.FuelRules.AdUnits);
        return new { Bought = call.Tables.Economy.FuelRules.AdUnits };
    }

    public override object Standing(Call call) => new
    {
        FUEL = call.Player.Tank.Read(),
        BalanceDI = call.Player.Wallet.Diamonds,
        SpentDI = call.Player.Statistics["SpentDI"],
    };

    private sealed record Values(string? BuyType);
}
