namespace Duneshift.Services.Players;

/// <summary>Adverts that were watched for fuel and have not been spent.</summary>
internal static class FuelAdverts
{
    private const string Statistic = "FuelAdverts";

    public static void Add(Player player) => player.Statistics.Add(Statistic, 1);

    /// <summary>Fills the tank for one of them. Who has watched one may go on for more, on better terms.</summary>
    public static void Spend(Player player, int units)
    {
        if (player.Statistics[Statistic] <= 0) throw Refusal.BadRequest(RefusalReason.AdvertsMissing, "No advert was watched for fuel");
        player.Statistics.Add(Statistic, -1);
        player.Tank.Fill(units);
        player.Tank.OfferMore();
    }
}
