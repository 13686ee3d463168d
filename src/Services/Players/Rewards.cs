using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>Hands out what a reward describes.</summary>
internal static class Rewards
{
    public static void Grant(Player player, RewardRow reward, string reason)
    {
        switch (reward.Type)
        {
            case "Currency":
                player.Wallet.Earn(reward.Code!, reward.Amount, reason);
                break;
            case "Fuel":
                player.Tank.Fill(reward.Amount);
                break;
            case "LimitlessFuelDurationMinutes":
                player.Tank.MakeLimitless(reward.Amount);
                break;
            case "Item":
                if (!player.Belongings.Owns(reward.ItemId!)) player.Belongings.Add(reward.ItemId!, ItemClass.Vehicle);
                break;
            case "Multiple":
                foreach (var part in reward.Rewards!) Grant(player, part, reason);
                break;
            case "Fallback":
                Grant(player, FirstOfUse(player, reward.Fallbacks!), reason);
                break;
            default:
                throw new InvalidOperationException($"There is no reward of the type {reward.Type}");
        }
    }

    /// <summary>An item that is owned already is no reward.</summary>
    private static RewardRow FirstOfUse(Player player, RewardRow[] rewards) =>
        Array.Find(rewards, reward => reward.Type != "Item" || !player.Belongings.Owns(reward.ItemId!)) ?? rewards[^1];
}
