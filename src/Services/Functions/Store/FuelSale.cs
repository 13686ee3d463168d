using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Store;

/// <summary>Fills the tank for diamonds, or for an advert that was watched for it.</summary>
internal abstract class FuelSale : UntypedFunction
{
    /// <summary>Adverts that were watched for fuel and have not been spent.</summary>
    public const string Adverts = "FuelAdverts";

    public override bool TakesEffectOnce => true;

    public override object Standing(Call call) => new
    {
        FUEL = call.Player.Tank.Read(),
        BalanceDI = call.Player.Wallet.Diamonds,
        SpentDI = call.Player.Wallet.SpentDiamonds,
    };

    /// <summary>Who has watched one may go on for more, on better terms.</summary>
    protected static void FillForAdvert(Player player, int units)
    {
        if (player.Statistics[Adverts] <= 0) throw Refusal.BadRequest("AdvertsMissing", "No advert was watched for fuel");
        player.Statistics.Add(Adverts, -1);
        player.Tank.Fill(units);
        player.Tank.OfferMore();
    }
}
