using System.Text.Json.Nodes;
using Duneshift.Game.Customization;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>What the shops show beside the catalogue of cars.</summary>
public static partial class OnlineServicePF
{
    public static ExpressionShop ExpressionShop { get; private set; } = new();

    internal static UserExpressionsInventory ExpressionsInventory { get; private set; } = new();

    public static PowerUpBundles PowerUpBundles { get; set; } = new();

    public static RewardedAdModel RewardedAdModel { get; private set; } = new();

    public static RewardedAdCountersModel RewardedAdCountersModel { get; private set; } = new();

    private static void ReadShops(JsonObject titleData)
    {
        ExpressionShop = titleData["EXPRESSION_SHOP"].AsRecord<ExpressionShop>() ?? new ExpressionShop();
        PowerUpBundles = titleData["POWER_UP_BUNDLES"].AsRecord<PowerUpBundles>() ?? PowerUpBundles;
    }

    private static void SetDefaultShop()
    {
        ExpressionShop = new ExpressionShop();
        ExpressionsInventory = new UserExpressionsInventory();
        PowerUpBundles = new PowerUpBundles();
        RewardedAdModel = new RewardedAdModel();
        RewardedAdCountersModel = new RewardedAdCountersModel();
    }
}
