/*
 * Fills the caller's Balances with a player's money, spending, fuel, watched adverts and counts of
 * changes to cars. Tell overwrites just these fields, so it belongs after whatever changes them in
 * a call.
 */
namespace Duneshift.Services.Players;

internal static class Account
{
    /// <summary>The statistics with the numbers of changes to cars.</summary>
    public const string PaintCount = "PaintCount";
    /// <summary>
    /// Also the key under which the count is looked up; renaming its value would leave earlier
    /// counts behind.
    /// </summary>
    public const string SkinCount = "SkinCount";
    public const string UpgradeCount = "UpgradeCount";

    /// <summary>Tells what a player has now.</summary>
    public static void Tell(Player player, Balances balances)
    {
        (balances.CO, balances.DI) = (player.Wallet.Coins, player.Wallet.Diamonds);
        (balances.SpentCO, balances.SpentDI) = (player.Wallet.SpentCoins, player.Wallet.SpentDiamonds);
        balances.FUEL = player.Tank.Read();
        balances.RewardedAdCounters = WatchedAdverts.Of(player);
        balances.PaintCount = player.Statistics.Count(PaintCount);
        balances.SkinCount = player.Statistics.Count(SkinCount);
        balances.UpgradeCount = player.Statistics.Count(UpgradeCount);
    }
}
