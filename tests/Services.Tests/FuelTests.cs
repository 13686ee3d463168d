using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class FuelTests : IDisposable
{
    private readonly TestServices m_Services = new();
    private readonly TestPlayer m_Player;

    public FuelTests()
    {
        m_Player = m_Services.LogIn();
        m_Services.Run("UPDATE balances SET amount = 100 WHERE currency = 'DI'");
    }

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void Fuel_is_spent_by_races_and_refills_up_to_the_tank()
    {
        Race(times: 3);
        Assert.Equal(17, Fuel());
        m_Services.Clock.Pass(TimeSpan.FromSeconds(2 * 180 + 100));
        Assert.Equal(19, Fuel());
        m_Services.Clock.Pass(TimeSpan.FromSeconds(79));
        Assert.Equal(19, Fuel());
        m_Services.Clock.Pass(TimeSpan.FromHours(5));
        Assert.Equal(20, Fuel());
    }

    [Theory]
    [InlineData(0, 19)]
    [InlineData(1, 24)]
    public void A_race_that_is_begun_anew_costs_one_unit_in_all(int adverts, int expectedFuel)
    {
        for (var i = 0; i < adverts; i++)
        {
            m_Player.Watch("Fuel", "");
            Buy("buyFuel", "buyType", "ad");
        }

        for (var i = 0; i < 4; i++) m_Player.Start(seconds: 1);
        Assert.Equal(expectedFuel, Fuel());
    }

    [Fact]
    public void An_advert_fills_the_tank_once()
    {
        Assert.Equal("AdvertsMissing", Refusal("buyFuel", "buyType", "ad"));
        m_Player.Watch("Fuel", "");
        Buy("buyFuel", "buyType", "ad");
        Assert.Equal(25, Fuel());
        Assert.Equal("AdvertsMissing", Refusal("buyFuel", "buyType", "ad"));
    }

    [Fact]
    public void Diamonds_buy_units_hours_and_larger_tanks_and_nothing_else()
    {
        Assert.Equal(99, Buy("buyFuel", "buyType", "single")["BalanceDI"]!.GetValue<int>());
        Assert.Equal(21, Fuel());
        var larger = m_Player.Ask("buyFuel", new JsonObject { ["buyType"] = "capacity", ["capacityIndex"] = 0 });
        Assert.Equal((25, 59), (larger["FUEL"]!["FuelCapacity"]!.GetValue<int>(), larger["BalanceDI"]!.GetValue<int>()));
        Assert.Equal(26, Fuel());

        var until = Buy("buyFuel", "buyType", "timed")["FUEL"]!["LimitlessExpireTime"]!.GetValue<long>();
        Assert.Equal(m_Services.Clock.GetUtcNow().ToUnixTimeSeconds() + 6 * 3600, until);
        Race(times: 3);
        Assert.Equal(26, Fuel());

        Assert.Equal("InsufficientFunds", m_Player.RefusalOf("buyFuel", new JsonObject { ["buyType"] = "capacity", ["capacityIndex"] = 1 }));
        Assert.Equal("NotOnSale", m_Player.RefusalOf("buyFuel", new JsonObject { ["buyType"] = "capacity", ["capacityIndex"] = 3 }));
        Assert.Equal("NotOnSale", Refusal("buyFuel", "buyType", "gift"));
    }

    [Fact]
    public void The_special_offer_comes_with_an_almost_empty_tank_once_a_day_and_after_an_advert()
    {
        Assert.Equal("NotOnSale", Refusal("useFuelSpecialOffer", "specialOfferType", "timed"));
        EmptyTank();
        Assert.True(IsOffered());
        m_Player.Watch("FuelSpecialOffer", "");
        Buy("useFuelSpecialOffer", "specialOfferType", "ad");
        Assert.Equal(10, Fuel());

        m_Services.Clock.Pass(TimeSpan.FromSeconds(1800));
        EmptyTank();
        Assert.False(IsOffered());
        m_Player.Watch("Fuel", "");
        Buy("buyFuel", "buyType", "ad");
        var until = Buy("useFuelSpecialOffer", "specialOfferType", "timed")["FUEL"]!["LimitlessExpireTime"]!.GetValue<long>();
        Assert.Equal(m_Services.Clock.GetUtcNow().ToUnixTimeSeconds() + 12 * 3600, until);
        Assert.False(IsOffered());

        bool IsOffered() => m_Player.Ask("loadFuel")["SpecialOffer"]!.GetValue<bool>();
    }

    [Fact]
    public void An_empty_tank_is_filled_for_nothing_once_a_day()
    {
        Assert.Equal("NotClaimable", m_Player.RefusalOf("useFuelOffer"));
        EmptyTank();
        Assert.Equal(5, m_Player.Ask("useFuelOffer")["FUEL"]!["Fuel"]!.GetValue<int>());
        EmptyTank();
        Assert.Equal("NotClaimable", m_Player.RefusalOf("useFuelOffer"));
        m_Services.Clock.Pass(TimeSpan.FromDays(1));
        EmptyTank();
        Assert.True(m_Player.Ask("loadFuel")["Offer"]!.GetValue<bool>());
    }

    private int Fuel() => m_Player.Ask("loadFuel")["Fuel"]!.GetValue<int>();

    private void Race(int times)
    {
        for (var i = 0; i < times; i++) m_Player.Ask("updateScore", m_Player.Race(score: 10, distance: 100, overtakes: 0, m_Player.Start(seconds: 0)));
    }

    /// <summary>Repeats races, since new levels refill the tank.</summary>
    private void EmptyTank()
    {
        while (Fuel() > 0) Race(times: 1);
    }

    private JsonObject Buy(string function, string key, string kind) => m_Player.Ask(function, new JsonObject { [key] = kind });

    private string Refusal(string function, string key, string kind) => m_Player.RefusalOf(function, new JsonObject { [key] = kind });
}
