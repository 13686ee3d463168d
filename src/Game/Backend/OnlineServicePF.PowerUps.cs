using System.Text.Json.Nodes;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>What makes a car stronger for one race: bought before it, used up with its start.</summary>
public static partial class OnlineServicePF
{
    private const string ItemClassPowerUp = "POWER_UP";

    public static PowerUpInventoryModel PowerUpInventory { get; private set; } = null!;

    public static PowerUpsBuyViewModel PowerUpsBuyViewModel { get; private set; } = null!;

    public static Dictionary<PowerUpType, VCPrice> PowerUpPrices { get; private set; } = [];

    public static string GetPowerUpName(PowerUpType type) => type == PowerUpType.SuperNitro ? "SUPER_NITRO" : "SUPER_SPEED";

    /// <param name="callback">Gets whether it was bought.</param>
    public static void BuyPowerUp(PowerUpType type, Action<bool> callback) =>
        BuyPowerUps("buyPowerUp", new { PowerUpType = (int)type }, callback);

    /// <inheritdoc cref="BuyPowerUp"/>
    public static void BuyPowerUpBundle(string id, Action<bool> callback) => BuyPowerUps("buyPowerUpBundle", new { Id = id }, callback);

    /// <summary>Uses power-ups up. The race doesn't wait for it.</summary>
    public static void ConsumePowerUps(IEnumerable<PowerUpType> types) =>
        SendUntilAnswered("consumePowerUps", new { PowerUpsToConsume = types.Select(type => (int)type).ToArray() }, reply =>
            TakePowerUps(reply["NewPowerUps"] as JsonArray));

    private static void BuyPowerUps(string function, object wish, Action<bool> callback) => Buy(function, wish, reply =>
    {
        var result = reply["PurchaseResult"] as JsonObject ?? [];
        var isBought = result["Success"].AsFlag() == true;
        if (isBought)
        {
            if (result["Balance"].AsInt() is { } balance) TakeBalance(result["VirtualCurrency"].AsText(), balance);
            ParseSpentCO(result);
            ParseSpentDI(result);
            TakePowerUps(reply["NewPowerUps"] as JsonArray);
            TriggerInventoryUpdated();
        }

        callback(isBought);
    }, () => callback(false));

    /// <summary>A kind that is missing among the player's things is used up.</summary>
    private static void TakePowerUps(JsonArray? inventory)
    {
        if (inventory == null) return;
        var owned = inventory.OfType<JsonObject>().Where(item => item["ItemClass"].AsText() == ItemClassPowerUp).ToList();
        foreach (var type in Enum.GetValues<PowerUpType>())
        {
            var item = owned.Find(item => item["ItemId"].AsText() == GetPowerUpName(type));
            PowerUpInventory.SetOwnedPowerUpCount(type, item?["RemainingUses"].AsInt() ?? 0);
        }
    }

    private static void SetDefaultPowerUps()
    {
        PowerUpPrices = new() { [PowerUpType.SuperNitro] = new VCPrice(), [PowerUpType.SuperSpeed] = new VCPrice() };
        PowerUpInventory = new PowerUpInventoryModel();
        PowerUpsBuyViewModel = new PowerUpsBuyViewModel(PowerUpInventory);
    }
}
