using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>Power-ups, which are bought before a race and used up at its start.</summary>
public static partial class OnlineServicePF
{
    public static PowerUpInventoryModel PowerUpInventory { get; private set; } = null!;

    public static PowerUpsBuyViewModel PowerUpsBuyViewModel { get; private set; } = null!;

    public static Dictionary<PowerUpType, VCPrice> PowerUpPrices { get; private set; } = [];

    public static string GetPowerUpName(PowerUpType type) => type == PowerUpType.SuperNitro ? "SUPER_NITRO" : "SUPER_SPEED";

    /// <param name="callback">Called with whether it was bought.</param>
    public static void BuyPowerUp(PowerUpType type, Action<bool> callback) => BuyPowerUps(new BuyPowerUpRequest((PowerUp)type), callback);

    /// <inheritdoc cref="BuyPowerUp"/>
    public static void BuyPowerUpBundle(string id, Action<bool> callback) => BuyPowerUps(new BuyPowerUpBundleRequest(id), callback);

    /// <summary>Uses power-ups up. The race doesn't wait for it.</summary>
    public static void ConsumePowerUps(IEnumerable<PowerUpType> types) =>
        SendUntilAnswered(new ConsumePowerUpsRequest([.. types.Select(type => (int)type)]), reply => TakePowerUps(reply.NewPowerUps));

    /// <summary>Uses up a single one.</summary>
    public static void ConsumePowerUp(PowerUpType type, Action? callback = null) => SendUntilAnswered(new ConsumePowerUpsRequest([(int)type]), reply =>
    {
        TakePowerUps(reply.NewPowerUps);
        callback?.Invoke();
    });

    private static void BuyPowerUps(IRequest<PowerUpReply> wish, Action<bool> callback) => Buy(wish, reply =>
    {
        TakePowerUps(reply.NewPowerUps);
        TriggerInventoryUpdated();
        callback(true);
    }, () => callback(false));

    /// <summary>Updates the number of power-ups. Kinds that aren't in the inventory are used up.</summary>
    private static void TakePowerUps(List<InventoryItem> inventory)
    {
        foreach (var type in Enum.GetValues<PowerUpType>())
        {
            var item = inventory.Find(item => item.ItemClass == ItemClass.PowerUp && item.ItemId == GetPowerUpName(type));
            PowerUpInventory.SetOwnedPowerUpCount(type, item?.RemainingUses ?? 0);
        }
    }

    private static void SetDefaultPowerUps()
    {
        PowerUpPrices = new() { [PowerUpType.SuperNitro] = new VCPrice(), [PowerUpType.SuperSpeed] = new VCPrice() };
        PowerUpInventory = new PowerUpInventoryModel();
        PowerUpsBuyViewModel = new PowerUpsBuyViewModel(PowerUpInventory);
    }
}
