using System.Text.Json.Nodes;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Backend;

/// <summary>Paint, skins and upgrades. What was done to a car comes back with the inventory and is never guessed here.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The car whose upgrade was confirmed last; empty while one is asked for.</summary>
    public static string LastUpgradedVehicle { get; private set; } = "";

    /// <param name="vehicle">The car's name.</param>
    /// <param name="color">The paint's name.</param>
    /// <param name="paymentType">How it is paid.</param>
    /// <param name="callback">Gets the new balance and its change, once the inventory shows the paint.</param>
    /// <param name="callIfFailed">Comes instead when nothing was bought, or nobody can tell.</param>
    public static void PaintVehicle3(string vehicle, string color, BuyItemPaymentType paymentType, Action<int, int>? callback = null,
        Action? callIfFailed = null) =>
        Buy("paintVehicle3", new { vehicle, color, paymentType = (int)paymentType }, reply =>
        {
            if (reply["PaintCount"].AsInt() is { } count && count != CareerPaintCount)
            {
                CareerPaintCount = count;
                VehiclePainted?.Invoke();
            }

            FinishLook(reply, callback);
        }, callIfFailed);

    /// <inheritdoc cref="PaintVehicle3"/>
    /// <param name="skin">The skin's name.</param>
    public static void SkinVehicle(string vehicle, string skin, BuyItemPaymentType paymentType, Action<int, int>? callback = null,
        Action? callIfFailed = null) =>
        Buy("skinVehicle", new { vehicle, skin, paymentType = (int)paymentType }, reply =>
        {
            if (reply["SkinCount"].AsInt() is { } count && count != CareerSkinCount)
            {
                CareerSkinCount = count;
                VehicleSkinned?.Invoke();
            }

            FinishLook(reply, callback);
        }, callIfFailed);

    /// <summary>Raises one of a car's upgrades by a level.</summary>
    /// <param name="vehicle">The car's name.</param>
    /// <param name="upgrade">Which of them.</param>
    /// <param name="payment">How it is paid.</param>
    /// <param name="callback">Gets the upgrade, its new level, and the coins and diamonds paid; the inventory follows.</param>
    /// <param name="callIfFailed">Comes instead when nothing was bought, or nobody can tell.</param>
    public static void UpgradeVehicle(string vehicle, UpgradeManager.EnUpgradeType upgrade, BuyItemPaymentType payment,
        Action<UpgradeManager.EnUpgradeType, int, int, int>? callback = null, Action? callIfFailed = null)
    {
        LastUpgradedVehicle = "";
        Buy("upgradeVehicle", new { vehicle, upgradeType = (int)upgrade, paymentType = (int)payment }, reply =>
        {
            LastUpgradedVehicle = vehicle;
            CareerUpgradeCount = reply["UpgradeCount"].AsInt() ?? CareerUpgradeCount;
            callback?.Invoke(upgrade, reply["Level"].AsInt() ?? 0, reply["PriceGold"].AsInt() ?? 0, reply["PriceDiamond"].AsInt() ?? 0);
            RefreshInventory(() =>
            {
                TriggerInventoryUpdated();
                VehicleUpgraded?.Invoke();
            });
        }, callIfFailed);
    }

    private static void FinishLook(JsonObject reply, Action<int, int>? callback) =>
        ParseFunctionResultAndCallback(reply, (balance, change) => RefreshInventory(() =>
        {
            callback?.Invoke(balance, change);
            TriggerInventoryUpdated();
        }));
}
