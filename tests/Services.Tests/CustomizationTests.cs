using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class CustomizationTests : IDisposable
{
    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Theory]
    [InlineData("Speed", 0.5f, 1000, 3, 2500)]
    [InlineData("Handling", 0.5f, 1000, 0, 600)]
    [InlineData("Handling", 0.5f, 1000, 2, 1200)]
    [InlineData("Nitro", 0.5f, 333, 1, 449)]
    // Without rounding errors, it would be one coin more.
    [InlineData("Speed", 0.7f, 100, 3, 309)]
    public void An_upgrade_costs_more_with_each_level(string upgrade, float growth, int first, int level, int price)
    {
        var prices = new UpgradePrices(growth, Handling: 0.6f, Braking: 0.6f, Nitro: 0.9f, Acceleration: 1);
        Assert.Equal(price, prices.Next(Enum.Parse<Upgrade>(upgrade), first, level));
    }

    [Fact]
    public void Paint_skin_and_upgrades_are_paid_at_the_catalogues_prices_and_stay_on_the_car()
    {
        var player = RichPlayer();
        var painted = player.Ask("paintVehicle3", Paint("rust"));
        Assert.Equal((-100, 99_900, 1), (Number(painted, "BalanceChange"), Number(painted, "Balance"), Number(painted, "PaintCount")));
        var skinned = player.Ask("skinVehicle", Skin("picnic"));
        Assert.Equal((-150, 99_750), (Number(skinned, "BalanceChange"), Number(skinned, "Balance")));

        // Handling: 130 × 0.6, and half of the 130 more with each level.
        int[] paid = [.. Enumerable.Range(0, 3).Select(_ => Number(player.Ask("upgradeVehicle", Upgrade(1)), "PriceGold"))];
        Assert.Equal([78, 117, 156], paid);
        Assert.Equal("HighestLevel", player.RefusalOf("upgradeVehicle", Upgrade(1)));

        m_Services.Restart();
        Assert.Equal(99_750 - paid.Sum(), player.Coins);
        var car = player.Ask("getUserInventory")["Inventory"]![0]!["CustomData"]!;
        Assert.Equal("""{"COLOR":"rust","SKIN":"picnic","UP_HANDLING":3}""", car.ToJsonString());
    }

    [Fact]
    public void A_skin_comes_off_for_nothing_and_no_mission_counts_it()
    {
        var player = RichPlayer();
        player.Ask("skinVehicle", Skin("picnic"));
        for (var i = 0; i < 2; i++)
        {
            var bare = player.Ask("skinVehicle", Skin("none"));
            Assert.Equal((0, 99_850, 1), (Number(bare, "BalanceChange"), Number(bare, "Balance"), Number(bare, "SkinCount")));
        }

        Assert.Equal("none", (string?)player.Ask("getUserInventory")["Inventory"]![0]!["CustomData"]!["SKIN"]);
    }

    [Theory]
    [InlineData("paintVehicle3", """{"vehicle": "Prius", "color": "moonlight"}""", "NotOnSale")]
    [InlineData("paintVehicle3", """{"vehicle": "G6", "color": "rust"}""", "NotOwned")]
    [InlineData("paintVehicle3", """{"vehicle": "Prius", "color": "rust", "paymentType": 1}""", "AdvertsMissing")]
    [InlineData("skinVehicle", """{"vehicle": "Prius", "skin": "moonlight"}""", "NotOnSale")]
    [InlineData("skinVehicle", """{"vehicle": "Prius"}""", "NotOnSale")]
    [InlineData("upgradeVehicle", """{"vehicle": "Prius", "upgradeType": 5}""", "NotOnSale")]
    [InlineData("upgradeVehicle", """{"upgradeType": 0}""", "NotOwned")]
    [InlineData("upgradeVehicle", """{"vehicle": "Prius", "upgradeType": 0, "level": 1}""", "WrongPrice")]
    [InlineData("buyExpression", """{"Id": 99, "Category": "Horns"}""", "NotOnSale")]
    [InlineData("buyExpression", """{"Id": 1, "Category": "horns"}""", "NotOnSale")]
    [InlineData("buyExpression", """{"Id": 1}""", "NotOnSale")]
    [InlineData("buyExpression", """{"Id": 2, "Category": "Horns"}""", "Locked")]
    [InlineData("buyExpression", """{"Id": 1, "Category": "Horns"}""", "InsufficientFunds")]
    [InlineData("buyExpression", """{"Id": 8, "Category": "Horns", "PaymentType": 1}""", "AdvertsMissing")]
    [InlineData("updateUserPreferences", "{}", "InvalidArguments")]
    public void What_isnt_sold_to_the_player_is_refused_and_changes_nothing(string function, string values, string reason)
    {
        var player = m_Services.LogIn();
        var before = player.Ask("getUserInventory").ToJsonString();
        Assert.Equal(reason, player.RefusalOf(function, JsonNode.Parse(values)!.AsObject()));
        Assert.Equal(before, player.Ask("getUserInventory").ToJsonString());
    }

    [Fact]
    public void A_wish_that_comes_twice_is_paid_once()
    {
        var player = RichPlayer();
        var upgrade = Upgrade(0);
        upgrade["RequestId"] = "upgrade";
        player.Ask("upgradeVehicle", upgrade);
        player.Ask("paintVehicle3", Paint("rust"));
        var again = player.Ask("upgradeVehicle", upgrade);
        Assert.Equal((1, 130), (Number(again, "Level"), Number(again, "PriceGold")));
        // Two presses are two requests.
        Assert.Equal(0, Number(player.Ask("paintVehicle3", Paint("rust")), "BalanceChange"));
        for (var i = 0; i < 2; i++) player.Ask("buyExpression", Expression("Horns", 1));
        Assert.Equal(100_000 - 130 - 100 - 800, player.Coins);
    }

    [Fact]
    public void A_video_pays_for_one_change_of_its_kind_also_after_a_restart()
    {
        var player = m_Services.LogIn();
        var watched = player.Watch("VehicleSkin", "");
        Assert.Equal("""[{"ItemId":"VehicleSkin","Count":1}]""", watched["ModelUpdatesResponse"]!["RewardedAdCounters"]!["Items"]!.ToJsonString());
        m_Services.Restart();
        Assert.Equal("AdvertsMissing", player.RefusalOf("paintVehicle3", Paint("rust", payment: 1)));
        // A skin that the car already has isn't paid for again, with any kind of payment.
        for (var i = 0; i < 2; i++) player.Ask("skinVehicle", Skin("picnic", payment: 1));
        Assert.Equal("AdvertsMissing", player.RefusalOf("skinVehicle", Skin("topo", payment: 1)));

        player.Watch("VehicleUpgrade", "Prius");
        Assert.Equal(0, Number(player.Ask("upgradeVehicle", Upgrade(0, payment: 1)), "PriceGold"));
        Assert.Equal("AdvertsMissing", player.RefusalOf("upgradeVehicle", Upgrade(0, payment: 1)));
        Assert.Equal(500, player.Coins);
    }

    [Fact]
    public void Videos_towards_a_horn_buy_that_horn_alone()
    {
        var player = m_Services.LogIn();
        var horn = new JsonObject { ["Category"] = "Horns", ["Id"] = 1 };
        player.Watch("RewardedExpressionsUnlock", horn);
        Assert.Equal("AdvertsMissing", player.RefusalOf("buyExpression", Expression("Horns", 1, payment: 1)));
        player.Watch("RewardedExpressionsUnlock", horn.DeepClone());
        Assert.Equal("AdvertsMissing", player.RefusalOf("buyExpression", Expression("Avatars", 1, payment: 1)));
        var bought = player.Ask("buyExpression", Expression("Horns", 1, payment: 1));
        Assert.Equal("[0,1]", bought["ExpressionsInventory"]!["Horns"]!.ToJsonString());
        Assert.Equal(500, player.Coins);

        foreach (var wrong in new JsonNode[] { horn.DeepClone(), new JsonObject { ["Category"] = "Horns", ["Id"] = 8 }, new JsonObject() })
            Assert.Equal("NotOnSale", player.RefusalOf("watchedRewardedAd", player.WatchFor("RewardedExpressionsUnlock", wrong)));
    }

    [Fact]
    public void A_player_wears_only_what_they_own_and_others_see_it()
    {
        var player = RichPlayer();
        Assert.Equal("Avatar=0", AvatarOnBoard());
        player.Ask("buyExpression", Expression("Avatars", 3));
        player.Ask("buyExpression", Expression("Gloves", 1));
        var kept = player.Ask("updateUserPreferences", new JsonObject
        {
            ["UserPreferences"] = JsonNode.Parse(
                """{"EquippedExpressions": {"EquippedAvatar": 3, "EquippedGlove": 1, "EquippedHelmet": 5, "Emojis": [{"Id": 5000}]}}"""),
        });
        var worn = kept["UserPreferences"]!["EquippedExpressions"]!;
        Assert.Equal(
            (3, 1, 0, 0), (Number(worn, "EquippedAvatar"), Number(worn, "EquippedGlove"), Number(worn, "EquippedHelmet"), worn["Emojis"]!.AsArray().Count));
        Assert.Equal("Avatar=3", kept["AvatarUrl"]!.GetValue<string>());

        Assert.Equal("Avatar=3", AvatarOnBoard());
        Assert.Equal(worn.ToJsonString(), player.Ask("getWelcomeData")["USER_PREFERENCES"]!["EquippedExpressions"]!.ToJsonString());

        string? AvatarOnBoard() =>
            player.Ask("getLeaderboardAroundPlayer", new JsonObject { ["Statistic"] = "score", ["Count"] = 1 })["Leaderboard"]![0]!["Profile"]!["AvatarUrl"]
                ?.GetValue<string>();
    }

    private TestPlayer RichPlayer()
    {
        var player = m_Services.LogIn();
        m_Services.Run("UPDATE balances SET amount = 100000 WHERE currency = 'CO'");
        return player;
    }

    private static int Number(JsonNode reply, string name) => reply[name]!.GetValue<int>();

    private static JsonObject Paint(string color, int payment = 0) => new() { ["vehicle"] = "Prius", ["color"] = color, ["paymentType"] = payment };

    private static JsonObject Skin(string skin, int payment = 0) => new() { ["vehicle"] = "Prius", ["skin"] = skin, ["paymentType"] = payment };

    private static JsonObject Upgrade(int type, int payment = 0) => new() { ["vehicle"] = "Prius", ["upgradeType"] = type, ["paymentType"] = payment };

    private static JsonObject Expression(string category, int id, int payment = 0) =>
        new() { ["Id"] = id, ["Category"] = category, ["PaymentType"] = payment };
}
