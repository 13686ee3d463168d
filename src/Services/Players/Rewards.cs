/*
 * Turns a reward row into changes of a player's wallet, tank and belongings, and tallies what was
 * really handed out. The public Grant starts an empty tally; the private one fills it and calls
 * itself for nested rewards, so that all parts end up in one answer. Standing reads totals
 * instead, so it shows a reward only if called after Grant.
 */
namespace Duneshift.Services.Players;

/// <summary>Hands out what a reward describes.</summary>
internal static class Rewards
{
    public static ProcessedTitleDailyReward Grant(Player player, RewardRow reward, string reason)
    {
        var earned = new ProcessedTitleDailyReward();
        Grant(player, reward, reason, earned);
        return earned;
    }

    /// <summary>Everything that a reward can change, as it stands now.</summary>
    public static RewardClaimResult Standing(Player player) => new()
    {
        UpdatedCO = true,
        NewAmountCO = player.Wallet.Coins,
        UpdatedDI = true,
        NewAmountDI = player.Wallet.Diamonds,
        UpdatedFuel = true,
        NewFuel = player.Tank.Read(),
        UpdatedInventory = true,
        NewInventory = player.Belongings.List(),
    };

    private static void Grant(Player player, RewardRow reward, string reason, ProcessedTitleDailyReward earned)
    {
        switch (reward.Type)
        {
            case "Currency":
                player.Wallet.Earn(reward.Code!, reward.Amount, reason);
                if (reward.Code == Currency.Coins) earned.EarnedCO += reward.Amount;
                else earned.EarnedDI += reward.Amount;
                break;
            case "Fuel":
                player.Tank.Fill(reward.Amount);
                earned.EarnedFuel += reward.Amount;
                break;
            case "LimitlessFuelDurationMinutes":
                // The row counts minutes, so 30 becomes 1800 here, while the tally keeps the 30.
                player.Tank.MakeLimitless(reward.Amount * 60L);
                earned.EarnedLimitlessFuelDurationMinutes += reward.Amount;
                break;
            case "Item":
                // An item that is owned already is neither added again nor tallied.
                if (player.Belongings.Owns(reward.ItemId!)) break;
                player.Belongings.Add(reward.ItemId!, reward.ItemId == Belongings.NoAdverts ? ItemClass.Product : ItemClass.Vehicle);
                earned.EarnedItems.Add(reward.ItemId!);
                break;
            case "Multiple":
                // Parts take effect in order, so a later Fallback sees items that an earlier part
                // has added.
                foreach (var part in reward.Rewards!) Grant(player, part, reason, earned);
                break;
            case "Fallback":
                // Grants a single alternative: with an owned car before 500 coins, the coins. If
                // all are owned items, the last is picked and gives nothing.
                Grant(player, FirstOfUse(player, reward.Fallbacks!), reason, earned);
                break;
            default:
                throw new InvalidOperationException($"There is no reward of the type {reward.Type}");
        }
    }

    /// <summary>An item that is owned already is no reward.</summary>
    private static RewardRow FirstOfUse(Player player, RewardRow[] rewards) =>
        Array.Find(rewards, reward => reward.Type != "Item" || !player.Belongings.Owns(reward.ItemId!)) ?? rewards[^1];
}
