namespace Duneshift.Services.Players;

internal static class Account
{
    /// <summary>Tells what a player has now.</summary>
    public static void Tell(Player player, Balances balances)
    {
        (balances.CO, balances.DI) = (player.Wallet.Coins, player.Wallet.Diamonds);
        (balances.SpentCO, balances.SpentDI) = (player.Wallet.SpentCoins, player.Wallet.SpentDiamonds);
        balances.FUEL = player.Tank.Read();
    }
}
