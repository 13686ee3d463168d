using System.Text.Json.Nodes;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>Takes over what many answers carry along: balances, what was spent, rewards that were granted.</summary>
public static partial class OnlineServicePF
{
    /// <summary>An answer with the parts of the player's state that a request changed.</summary>
    public static void ParseModelUpdatesResponse(JsonObject response)
    {
        TakeBalances(response);
        if (response["Inventory"] is JsonArray inventory) HandleInventoryResponse(inventory, null);
        CareerSpentCoins = response["SpentCO"].AsInt() ?? CareerSpentCoins;
        CareerSpentDiamonds = response["SpentDI"].AsInt() ?? CareerSpentDiamonds;
        CareerUpgradeCount = response["UpgradeCount"].AsInt() ?? CareerUpgradeCount;
        if (response["Fuel"].AsRecord<FuelModel>() is { } fuel) Fuel.Parse(fuel);
        TakePowerUps(response);
        TakeFreeRewards(response);
        TakeAdverts(response);
        TriggerInventoryUpdated();
    }

    public static void ParseRewardClaimResult(RewardClaimResult rewardClaimResult)
    {
        if (rewardClaimResult is { UpdatedFuel: true, NewFuel: { } fuel }) Fuel.Parse(fuel);
        if (rewardClaimResult.UpdatedCO) Coins = rewardClaimResult.NewAmountCO;
        if (rewardClaimResult.UpdatedDI) Diamonds = rewardClaimResult.NewAmountDI;
        if (rewardClaimResult.UpdatedInventory) HandleInventoryResponse(rewardClaimResult.NewInventory, null);
        TriggerInventoryUpdated();
    }

    /// <summary>Takes over the balance of an answer and tells the new one and its change.</summary>
    public static void ParseFunctionResultAndCallback(JsonNode? functionResult, Action<int, int>? callback = null)
    {
        if (functionResult is not JsonObject result || result["Balance"].AsInt() is not { } balance
            || result["BalanceChange"].AsInt() is not { } change) return;
        TakeBalance(result["VirtualCurrency"].AsText() ?? VIRTUAL_CURRENCY, balance);
        callback?.Invoke(balance, change);
    }

    public static void ParseSpentCO(JsonObject jsonResult)
    {
        if (jsonResult["SpentCO"].AsInt() is not { } spent || spent == CareerSpentCoins) return;
        var change = spent - CareerSpentCoins;
        CareerSpentCoins = spent;
        CareerSpentCoinsUpdated?.Invoke(change);
    }

    public static void ParseSpentDI(JsonObject jsonResult)
    {
        if (jsonResult["SpentDI"].AsInt() is not { } spent || spent == CareerSpentDiamonds) return;
        var change = spent - CareerSpentDiamonds;
        CareerSpentDiamonds = spent;
        CareerSpentDiamondsUpdated?.Invoke(change);
    }

    /// <summary>Reports balances that fell.</summary>
    public static void ProcessSpentCurrencies(int prevCO, int newCO, int prevDI, int newDI)
    {
        if (prevCO > newCO) CareerSpentCoinsUpdated?.Invoke(prevCO - newCO);
        if (prevDI > newDI) CareerSpentDiamondsUpdated?.Invoke(prevDI - newDI);
    }

    /// <summary>Takes over the balances that an answer tells.</summary>
    private static void TakeBalances(JsonNode? reply)
    {
        Coins = reply?[VIRTUAL_CURRENCY].AsInt() ?? Coins;
        Diamonds = reply?[VIRTUAL_CURRENCY_DIAMOND].AsInt() ?? Diamonds;
    }

    private static void TakeBalance(string? currency, int balance)
    {
        switch (currency)
        {
            case VIRTUAL_CURRENCY:
                Coins = balance;
                break;
            case VIRTUAL_CURRENCY_DIAMOND:
                Diamonds = balance;
                break;
        }
    }

    private static void TakePowerUps(JsonObject reply)
    {
        if (reply["PowerUpInventory"].AsRecord<PowerUpInventoryDto>() is { } owned) PowerUpInventory.Parse(owned);
    }
}
