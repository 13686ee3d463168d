using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

public static partial class OnlineServicePF
{
    public static PowerUpInventoryModel PowerUpInventory { get; private set; } = null!;

    public static PowerUpsBuyViewModel PowerUpsBuyViewModel { get; private set; } = null!;

    public static Dictionary<PowerUpType, VCPrice> PowerUpPrices { get; private set; } = [];

    private static void SetDefaultPowerUps()
    {
        PowerUpPrices = new() { [PowerUpType.SuperNitro] = new VCPrice(), [PowerUpType.SuperSpeed] = new VCPrice() };
        PowerUpInventory = new PowerUpInventoryModel();
        PowerUpsBuyViewModel = new PowerUpsBuyViewModel(PowerUpInventory);
    }
}
