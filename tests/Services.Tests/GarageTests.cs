using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class GarageTests : IDisposable
{
    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void The_order_of_the_cars_is_kept_without_what_the_player_lacks()
    {
        var player = m_Services.LogIn();
        Assert.Equal("""["Prius","","","",""]""", FirstGarage(player));

        player.Ask("updateGaragePositions", Layout("""{"Name": "x", "Positions": [null, "G6", "Prius", "Prius", "", "Prius"]}"""));
        Assert.Equal("""["","","Prius","",""]""", FirstGarage(player));
        Assert.Equal("InvalidArguments", player.RefusalOf("updateGaragePositions"));
        player.Ask("updateGaragePositions", Layout(string.Join(',', Enumerable.Repeat("{}", 500))));
        Assert.True(Welcome(player)["GARAGE_POSITIONS"]!["Garages"]!.AsArray().Count < 5);
    }

    [Fact]
    public void Another_garage_is_paid_for()
    {
        var player = m_Services.LogIn();
        Assert.Equal("InsufficientFunds", player.RefusalOf("buyNewGarage"));
        Assert.Equal(1, Welcome(player)["OWNED_GARAGE_COUNT"]!.GetValue<int>());

        m_Services.Run("UPDATE balances SET amount = 10500 WHERE currency = 'CO'");
        Assert.Equal(2, player.Ask("buyNewGarage")["OWNED_GARAGE_COUNT"]!.GetValue<int>());
        Assert.Equal((500, 2), (player.Coins, Welcome(player)["OWNED_GARAGE_COUNT"]!.GetValue<int>()));
    }

    private static JsonObject Layout(string garages) =>
        new() { ["GaragePositions"] = JsonNode.Parse($$"""{"Garages": [{{garages}}]}""") };

    private static JsonObject Welcome(TestPlayer player) => player.Ask("getWelcomeData");

    private static string FirstGarage(TestPlayer player) =>
        Welcome(player)["GARAGE_POSITIONS"]!["Garages"]![0]!["Positions"]!.ToJsonString();
}
