using Duneshift.Game.Customization;

namespace Duneshift.Game.Backend;

/// <summary>Paint, skins and upgrades. Changes to a car only show once the inventory reports them.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The car whose upgrade was confirmed last; empty while one is asked for.</summary>
    public static string LastUpgradedVehicle { get; private set; } = "";

    /// <param name="vehicle">The car's name.</param>
    /// <param name="color">The paint's name.</param>
    /// <param name="paymentType">How it is paid.</param>
    /// <param name="callback">Gets the new balance and its change, once the inventory shows the paint.</param>
    /// <param name="callIfFailed">Called instead if the purchase failed or there was no answer.</param>
    public static void PaintVehicle3(string vehicle, string color, BuyItemPaymentType paymentType, Action<int, int>? callback = null,
        Action? callIfFailed = null) =>
        Buy(new PaintVehicle3Request(vehicle, color, (PaymentType)paymentType), reply => FinishLook(reply, callback), callIfFailed);

    /// <inheritdoc cref="PaintVehicle3"/>
    /// <param name="skin">The skin's name.</param>
    public static void SkinVehicle(string vehicle, string skin, BuyItemPaymentType paymentType, Action<int, int>? callback = null,
        Action? callIfFailed = null) =>
        Buy(new SkinVehicleRequest(vehicle, skin, (PaymentType)paymentType), reply => FinishLook(reply, callback), callIfFailed);

    /// <summary>Raises one of a car's upgrades by a level.</summary>
    /// <param name="vehicle">The car's name.</param>
    /// <param name="upgrade">Which of them.</param>
    /// <param name="payment">How it is paid.</param>
    /// <param name="callback">
    /// Gets the upgrade, its new level, and the coins and diamonds paid, once the inventory has them: the next price follows from it.
    /// </param>
    /// <param name="callIfFailed">Called instead if the purchase failed or there was no answer.</param>
    public static void UpgradeVehicle(string vehicle, UpgradeManager.EnUpgradeType upgrade, BuyItemPaymentType payment,
        Action<UpgradeManager.EnUpgradeType, int, int, int>? callback = null, Action? callIfFailed = null)
    {
        LastUpgradedVehicle = "";
        var level = GetOwnedVehicle(vehicle)?.LevelOf((Upgrade)upgrade);
        Buy(new UpgradeVehicleRequest(vehicle, (Upgrade)upgrade, (PaymentType)payment, level), reply =>
        {
            LastUpgradedVehicle = vehicle;
            TakeGoods(reply);
            callback?.Invoke(upgrade, reply.Level, reply.PriceGold, reply.PriceDiamond);
            TriggerInventoryUpdated();
        }, callIfFailed);
    }

    private static void FinishLook(CarLookReply reply, Action<int, int>? callback)
    {
        TakeGoods(reply);
        callback?.Invoke(reply.Balance, reply.BalanceChange);
        TriggerInventoryUpdated();
    }
}
