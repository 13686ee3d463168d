using Duneshift.Game.Backend;

namespace Duneshift.Game.Telemetry;

/// <summary>Events about purchases and rewards.</summary>
public sealed partial class Analytics
{
    /// <param name="currencyDif">The balance after a purchase; negative if the player can't afford it.</param>
    public void SendShopItemTapped(ShopCategory category, string item, int coins, int diamonds, int currencyDif)
    {
        var (currency, amount) = Paid(coins, diamonds);
        Publish(
            "shop_buy_tapped", ("category", $"{category}_extra"), ("item_id", item), ("unlock_type", currency),
            ("currency_dif", currencyDif), ("unlock_amount", amount));
        Mobile(
            "shop_buy_tapped", ("category", $"{category}"), ("item_id", item), ("unlock_type", currency),
            ("currency_dif", currencyDif));
    }

    /// <summary>
    /// Reports a change to a car: upgrades with their levels, paints and skins with their positions in the catalogue.
    /// </summary>
    public void SendCarUpgrade(string category, string item, int coins, int diamonds, int oldValue, int newValue) => Send(
        "car_upgrade", ("category", category), ("item_id", item), ("unlock_type", Paid(coins, diamonds).Currency), ("old_value", oldValue),
        ("new_value", newValue));

    /// <param name="carTier">For a car, "tier" with its number.</param>
    public void SendShopItemBuy(ShopCategory category, string item, int coins, int diamonds, string carTier)
    {
        var (currency, amount) = Paid(coins, diamonds);
        Publish("shop_unlock", ("category", $"{category}"), ("item_id", item), ("unlock_type", currency), ("unlock_amount", amount));
        Mobile("shop_unlock", ("category", $"{category}"), ("item_id", item), ("unlock_type", currency));
        if (category == ShopCategory.Car && carTier.Length > 0) SendMilestone("car_purchased_" + carTier);
    }

    /// <param name="isFinalDif">Whether the balance doesn't include the change yet.</param>
    public void SendCurrencyEarned(EconomyCurrencyEarned source, int coins, int diamonds, bool isFinalDif)
    {
        // A reward may bring both.
        if (coins > 0 && diamonds > 0) SendCurrency("_earned", $"{source}", coins, 0, 1, isFinalDif);
        SendCurrency("_earned", $"{source}", coins, diamonds, 1, isFinalDif);
    }

    /// <summary>What has a price in diamonds is paid with them alone.</summary>
    /// <inheritdoc cref="SendCurrencyEarned"/>
    public void SendCurrencySpent(EconomyCurrencySpent source, int coins, int diamonds, bool isFinalDif) =>
        SendCurrency("_spent", $"{source}", coins, diamonds, -1, isFinalDif);

    /// <param name="rewardIndex">The day in its week, counted from 1.</param>
    public void SendDailyRewardClaimed(int rewardIndex) => Send("daily_reward_claimed", ("reward_index", rewardIndex));

    public void SendMissionClaimed(string category, int missionId, int coins, int diamonds)
    {
        var (currency, amount) = Paid(coins, diamonds);
        Send(
            "mission_claimed", ("category", category), ("mission_id", $"{missionId}"), ("unlock_type", currency), ("rank", Rank),
            ("unlock_amount", amount));
    }

    public void SendMissionCompleted(string category, int missionId, int coins, int diamonds)
    {
        var (currency, amount) = Paid(coins, diamonds);
        Publish(
            "mission_completed", ("category", category), ("mission_id", $"{missionId}"), ("unlock_type", currency), ("rank", Rank),
            ("unlock_amount", amount));
        Mobile("mission_completed", ("category", category), ("mission_id", $"{missionId}"));
    }

    private void SendCurrency(string change, string source, int coins, int diamonds, int sign, bool isFinalDif)
    {
        var (currency, amount) = Paid(coins, diamonds);
        var balance = diamonds > 0 ? OnlineServicePF.Diamonds : OnlineServicePF.Coins;
        if (isFinalDif) balance += sign * amount;
        Publish("transaction", ("currency", currency), ("amount", sign * amount), ("balance", balance), ("source", source));
        Mobile(currency + change, ("count", amount), ("source", source));
        SendTimePassedEvent();
    }
}
