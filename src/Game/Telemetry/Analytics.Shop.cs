using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Telemetry;

/// <summary>What players buy, and what moves their balances.</summary>
public sealed partial class Analytics
{
    /// <param name="currencyDif">What the player would have left; below 0 it is what was missing.</param>
    public void SendShopItemTapped(ShopCategory category, string item, int coins, int diamonds, int currencyDif)
    {
        var (currency, amount) = Paid(coins, diamonds);
        Send(
            "shop_buy_tapped", ("category", $"{category}"), ("item_id", item), ("unlock_type", currency), ("unlock_amount", amount),
            ("currency_dif", currencyDif));
    }

    /// <summary>Something was done to a car: an upgrade by its levels, paint and skins by their places in the catalogue.</summary>
    public void SendCarUpgrade(string category, string item, int coins, int diamonds, int oldValue, int newValue) => Send(
        "car_upgrade", ("category", category), ("item_id", item), ("unlock_type", Paid(coins, diamonds).Currency), ("old_value", oldValue),
        ("new_value", newValue));

    public void SendShopItemBuy(ShopCategory category, string item, int coins, int diamonds, string carTier)
    {
        var (currency, amount) = Paid(coins, diamonds);
        Send("shop_unlock", ("category", $"{category}"), ("item_id", item), ("unlock_type", currency), ("unlock_amount", amount));
        if (category == ShopCategory.Car && carTier.Length > 0) Send("car_purchased_" + carTier);
    }

    /// <param name="isFinalDif">The balance doesn't hold the change yet.</param>
    public void SendCurrencyEarned(EconomyCurrencyEarned source, int coins, int diamonds, bool isFinalDif) =>
        SendCurrency("earned", $"{source}", coins, diamonds, isFinalDif ? 1 : 0);

    /// <inheritdoc cref="SendCurrencyEarned"/>
    public void SendCurrencySpent(EconomyCurrencySpent source, int coins, int diamonds, bool isFinalDif) =>
        SendCurrency("spent", $"{source}", coins, diamonds, isFinalDif ? -1 : 0);

    public void SendMissionCompleted(string group, int mission, int coins, int diamonds) =>
        SendMission("completed", group, mission, coins, diamonds);

    public void SendMissionClaimed(string group, int mission, int coins, int diamonds) =>
        SendMission("claimed", group, mission, coins, diamonds);

    private static void SendMission(string step, string group, int mission, int coins, int diamonds)
    {
        var (currency, amount) = Paid(coins, diamonds);
        Send($"mission_{step}", ("category", group), ("mission_id", $"{mission}"), ("unlock_type", currency), ("unlock_amount", amount));
    }

    public void SendIAPTapped(string product) => Send("iap_item_tapped", ("item_name", product));

    public void SendIAPFailed(string product, string reason) =>
        Send("iap_item_failed", ("item_name", product), ("cancel_reason", reason));

    /// <param name="adjustToken">By which purchases of this product are counted.</param>
    public void SendIAPSpent(Product product, string adjustToken) => Send(
        "iap_item_purchased", ("item_name", product.Id), ("currency_code", product.IsoCurrencyCode), ("price", product.LocalizedPrice),
        ("token", adjustToken));

    private static void SendCurrency(string change, string source, int coins, int diamonds, int missing)
    {
        var (currency, amount) = Paid(coins, diamonds);
        var balance = diamonds > 0 ? OnlineServicePF.Diamonds : OnlineServicePF.Coins;
        Send($"{currency}_{change}", ("count", amount), ("balance", balance + missing * amount), ("source", source));
    }

    /// <summary>Diamonds count before coins.</summary>
    private static (string Currency, int Amount) Paid(int coins, int diamonds) =>
        diamonds > 0 ? ("diamond", diamonds) : ("coin", Math.Abs(coins));
}
