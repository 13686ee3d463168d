using System.Diagnostics.CodeAnalysis;
using Duneshift.Engine.Time;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Backend;

/// <summary>What the player owns.</summary>
public static partial class OnlineServicePF
{
    private static readonly Dictionary<string, OwnedVehicle> m_OwnedVehicles = [];

    /// <summary>Colors by car, from what was done to the cars.</summary>
    private static readonly Dictionary<string, string> m_ColorsNewSystem = [];

    /// <summary>Colors by car as older accounts kept them.</summary>
    private static readonly Dictionary<string, string> m_ColorsOldSystem = [];

    private static readonly Dictionary<string, string> m_InventoryInstanceIds = [];

    /// <summary>Whether the inventory is being fetched because it may be outdated.</summary>
    private static bool m_IsInDoubt;

    public static bool PurchasedNoAds { get; private set; }

    /// <summary>The owned cars in the order they were added.</summary>
    public static List<string> OwnedCars => [.. m_OwnedVehicles.Keys];

    public static OwnedVehicle? GetOwnedVehicle(string? carName) =>
        carName == null ? null : m_OwnedVehicles.GetValueOrDefault(carName);

    public static bool ItemOwned(string item) => m_InventoryInstanceIds.ContainsKey(item);

    public static bool GetCarColor(string carName, [NotNullWhen(true)] out string? carColor) =>
        m_ColorsNewSystem.TryGetValue(carName, out carColor) || m_ColorsOldSystem.TryGetValue(carName, out carColor);

    public static bool GetCarSkin(string carName, [NotNullWhen(true)] out string? skin)
    {
        skin = GetOwnedVehicle(carName)?.Skin;
        return !string.IsNullOrEmpty(skin);
    }

    public static void AddOwnedVehicle(OwnedVehicle ownedVehicle)
    {
        if (ownedVehicle.Name != "") m_OwnedVehicles.TryAdd(ownedVehicle.Name, ownedVehicle);
    }

    public static void OwnDefaultCar()
    {
        AddOwnedVehicle(new OwnedVehicle(Registry.FirstCar));
        Registry.AddCar(Registry.FirstCar);
    }

    /// <summary>Loads the inventory after a change. Repeated until it succeeds.</summary>
    public static void GetUserInventory(Action? callIfSuccess = null) => SendUntilAnswered(new GetUserInventoryRequest(), reply =>
    {
        TakeInventory(reply);
        callIfSuccess?.Invoke();
    });

    /// <summary>Sets a balance, for developers. The services only allow it to administrators.</summary>
    public static void SetCurrency(string currency, int amount) =>
        Ask(new SetCurrencyRequest(amount, currency), _ => TriggerInventoryUpdated());

    /// <summary>Updates the inventory and the balances. If one of the two is missing, it stays unchanged.</summary>
    internal static void HandleInventoryResponse(List<InventoryItem>? inventory, Dictionary<string, int>? virtualCurrency)
    {
        if (inventory != null) TakeItems(inventory);
        if (virtualCurrency != null)
        {
            Coins = virtualCurrency.GetValueOrDefault(VIRTUAL_CURRENCY);
            Diamonds = virtualCurrency.GetValueOrDefault(VIRTUAL_CURRENCY_DIAMOND);
            if (NewlyCreatedAccount) ReportFirstMoney();
        }

        Registry.Save();
    }

    /// <summary>Takes over what a purchase has changed, which services of an earlier version don't report.</summary>
    private static void TakeGoods(CarReply bought)
    {
        if (bought.Inventory is { } inventory) HandleInventoryResponse(inventory, null);
        else ReloadInventory();
    }

    /// <summary>
    /// Fetches inventory, balances and fuel again, however long that takes. Call it when the game may show something else than the
    /// services know, for example because an answer got lost. Until it is done, failed purchases count as unclear.
    /// </summary>
    private static void ReloadInventory()
    {
        if (m_IsInDoubt) return;
        m_IsInDoubt = true;
        Read();

        static void Read() => BackendClient.Send(new GetUserInventoryRequest(), reply =>
        {
            m_IsInDoubt = false;
            TakeInventory(reply);
            TriggerInventoryUpdated();
            LoadFuel();
        }, error =>
        {
            m_IsInDoubt = error.MayBeSentAgain && !PlayerAccountJustDeleted;
            if (m_IsInDoubt) Timers.AfterReal(SecondsBetweenTries, Read);
        });
    }

    private static void TakeInventory(GetUserInventoryReply reply)
    {
        HandleInventoryResponse(reply.Inventory, reply.Currencies);
        ExpressionsInventory = reply.ExpressionsInventory;
    }

    private static void TakeItems(List<InventoryItem> inventory)
    {
        m_OwnedVehicles.Clear();
        m_InventoryInstanceIds.Clear();
        // The inventory now shows the outcome of every purchase, so the next equal request is a new one.
        m_UnansweredPurchases.Clear();
        OwnDefaultCar();
        foreach (var item in inventory)
        {
            m_InventoryInstanceIds.TryAdd(item.ItemId, item.InstanceId);
            if (item.ItemClass == ItemClass.Vehicle) TakeVehicle(item.ItemId, item.CustomData);
            if (item.ItemId == IAPItems.NoAds) PurchasedNoAds = true;
        }

        TakeTokens(inventory);
        TakePowerUps(inventory);
        Registry.OwnedCars = OwnedCars;
        Registry.CarUpgrades = m_OwnedVehicles.ToDictionary(car => car.Key, car => car.Value.Levels);
        RememberPaints();
    }

    /// <summary>Stores the original paint of cars that were never painted, which nobody could tell without a connection.</summary>
    private static void RememberPaints()
    {
        foreach (var car in OwnedCars)
            if (!GetCarColor(car, out _) && GetCatalogItem(car) is { } item) Registry.SetCarColor(car, item.Color);
    }

    private static void TakeVehicle(string id, ItemData data)
    {
        AddOwnedVehicle(new OwnedVehicle(id));
        if (GetOwnedVehicle(id) is not { } vehicle) return;
        if (data.COLOR is { } color)
        {
            m_ColorsNewSystem[id] = vehicle.Color = color;
            Registry.SetCarColor(id, color);
        }

        vehicle.Skin = data.SKIN;
        // Also if there is none: the player of another account may have put one on the same car.
        Registry.SetCarSkin(id, data.SKIN ?? SkinVehicleRequest.NoSkin);
        vehicle.LevelSpeed = data.UP_SPEED ?? vehicle.LevelSpeed;
        vehicle.LevelBrake = data.UP_BRAKE ?? vehicle.LevelBrake;
        vehicle.LevelHandling = data.UP_HANDLING ?? vehicle.LevelHandling;
        vehicle.LevelNitro = data.UP_NITRO ?? vehicle.LevelNitro;
        vehicle.LevelAcceleration = data.UP_ACCELERATION ?? vehicle.LevelAcceleration;
    }

    private static void ReportFirstMoney()
    {
        if (!Registry.NewUserCoinsAnalyticsSent)
        {
            Registry.NewUserCoinsAnalyticsSent = true;
            Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.NewUser, Coins, 0, false);
        }

        if (Registry.NewUserDiamondsAnalyticsSent) return;
        Registry.NewUserDiamondsAnalyticsSent = true;
        Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.NewUser, 0, Diamonds, false);
    }

    private static void SetDefaultInventory()
    {
        m_OwnedVehicles.Clear();
        m_CatalogItems.Clear();
        m_ColorsNewSystem.Clear();
        m_ColorsOldSystem.Clear();
        m_InventoryInstanceIds.Clear();
        m_UnansweredPurchases.Clear();
        m_Coins = m_Diamonds = 0;
        LastUpgradedVehicle = "";
        PurchasedNoAds = m_IsInDoubt = false;
        m_OwnedVehicles[Registry.FirstCar] = new OwnedVehicle(Registry.FirstCar);
    }
}
