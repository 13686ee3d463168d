using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

/// <summary>A client that is logged in.</summary>
internal sealed class TestPlayer(TestServices services, JsonObject login)
{
    public JsonObject Login => login;

    public string Id => login["PlayerId"]!.GetValue<string>();

    public string Session => login["SessionTicket"]!.GetValue<string>();

    /// <summary>The experience at the login.</summary>
    public int Xp => login["Info"]!["Xp"]!.GetValue<int>();

    public int Coins => Ask("getUserInventory")["Currencies"]!["CO"]!.GetValue<int>();

    public string[] Cars => [.. Ask("getUserInventory")["Inventory"]!.AsArray().Select(item => item!["ItemId"]!.GetValue<string>())];

    /// <summary>Sends a request with a new id, unless it already has one.</summary>
    public ServiceReply Send(string function, JsonObject? values = null)
    {
        values ??= [];
        values.TryAdd("RequestId", Guid.NewGuid().ToString());
        return services.Call(Session, function, values.ToJsonString());
    }

    /// <summary>Sends a request that must succeed.</summary>
    public JsonObject Ask(string function, JsonObject? values = null)
    {
        var reply = Send(function, values);
        Assert.True(reply.Succeeded, $"{function}: {reply.Json}");
        return JsonNode.Parse(reply.Json)!.AsObject();
    }

    /// <summary>Sends a request that must be refused, and returns the reason.</summary>
    public string RefusalOf(string function, JsonObject? values = null)
    {
        var reply = Send(function, values);
        Assert.InRange(reply.Status, 400, 499);
        return JsonNode.Parse(reply.Json)!["Error"]!.GetValue<string>();
    }

    /// <summary>Announces a race, lets its time pass, and returns the start time that its result must contain.</summary>
    public JsonObject Start(int seconds, JsonObject? values = null)
    {
        var start = Ask("startRace", values)["FUEL"]!["StartRaceTime"]!.GetValue<int>();
        services.Clock.Pass(TimeSpan.FromSeconds(seconds));
        return new JsonObject { ["startTime"] = start };
    }

    public JsonObject Pay(string product, string? offer = null) =>
        Ask("payAtTill", new JsonObject { ["ProductId"] = product, ["OfferId"] = offer });

    public List<JsonNode> OpenReceipts(bool restore = false) =>
        [.. Ask("getOpenReceipts", new JsonObject { ["Restore"] = restore })["Receipts"]!.AsArray().Select(receipt => receipt!)];

    /// <summary>Redeems a receipt, and returns the id of the granted item.</summary>
    public string Redeem(JsonNode receipt) =>
        Ask("validateReceipt", Proof(receipt))["Fulfillments"]![0]!["GrantedItems"]![0]!["ItemId"]!.GetValue<string>();

    /// <summary>The payment data and signature in a receipt.</summary>
    public static JsonObject Proof(JsonNode receipt)
    {
        var payload = JsonNode.Parse(JsonNode.Parse(receipt.GetValue<string>())!["Payload"]!.GetValue<string>())!;
        return new JsonObject { ["ReceiptJson"] = payload["json"]!.DeepClone(), ["Signature"] = payload["signature"]!.DeepClone() };
    }

    /// <summary>Watches a clip to its end.</summary>
    public JsonObject Watch(string reason, JsonNode parameter) => Ask("watchedRewardedAd", WatchFor(reason, parameter));

    /// <summary>Watches a clip, and returns the request that claims its reward.</summary>
    public JsonObject WatchFor(string reason, JsonNode parameter)
    {
        var clip = Guid.NewGuid().ToString();
        Ask("beginRewardedAd", new JsonObject { ["Clip"] = clip });
        services.Clock.Pass(TimeSpan.FromSeconds(6));
        return new JsonObject { ["RewardType"] = reason, ["RewardParameter"] = parameter, ["Clip"] = clip };
    }

    /// <summary>
    /// An endless race's result as the game sends it, without a start unless it names one; further values change or add to it.
    /// </summary>
    public JsonObject Race(int score, int distance, int overtakes, JsonObject? more = null)
    {
        var race = new JsonObject
        {
            ["startTime"] = 0, ["score"] = score, ["vehicleIndex"] = 1, ["distance"] = distance, ["win"] = 1, ["opponentScore"] = -1,
            ["crashCount"] = 1, ["opposingLaneSeconds"] = 0, ["maxSpeedKmh"] = 180, ["overtakes"] = overtakes,
        };
        foreach (var (name, value) in more ?? []) race[name] = value?.DeepClone();
        var (start, points, vehicle) = (Number("startTime"), Number("score"), Number("vehicleIndex"));
        race["ticket"] = RaceTicket.Of(Session, start, points, vehicle);
        return race;

        int Number(string name) => race[name]!.GetValue<int>();
    }
}
