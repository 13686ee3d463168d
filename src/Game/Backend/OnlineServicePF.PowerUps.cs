using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    public static PowerUpInventoryModel PowerUpInventory { get; private set; } = null!;

    public static PowerUpsBuyViewModel PowerUpsBuyViewModel { get; private set; } = null!;

    private static void SetDefaultPowerUps()
    {
        PowerUpInventory = new PowerUpInventoryModel();
        PowerUpsBuyViewModel = new PowerUpsBuyViewModel(PowerUpInventory);
    }
}
