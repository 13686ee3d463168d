/*
 * Keeps the catalogue in one dictionary that the lookups read and two answers fill. The items come
 * first; the store's entries then change those same items in place, so the store is only requested
 * once the dictionary is filled. Each answer ends in FinishCatalog, so listeners of CatalogUpdated
 * hear of the plain prices as well as the store's.
 */
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Backend;

/// <summary>The catalogue. For an unknown item, lookups return -1, 0 or null.</summary>
public static partial class OnlineServicePF
{
    private static readonly Dictionary<string, CatalogItem> m_CatalogItems = [];

    /// <summary>Fetches the catalogue, then the prices of the player's store, which go over it.</summary>
    public static void UpdateLocalCatalogFromRemote() => SendUntilAnswered(new GetCatalogItemsRequest(), reply =>
    {
        m_CatalogItems.Clear();
        // If an id occurs twice, the first entry stays, where Add would throw.
        foreach (var entry in reply.Catalog) m_CatalogItems.TryAdd(entry.ItemId, CatalogItem.CreateFromPlayfabCatalogItem(entry));
        SendUntilAnswered(new GetStoreItemsRequest(GetStoreId()), ApplyStore);
        // Makes the catalogue usable without waiting for the store's answer.
        FinishCatalog();
    });

    /// <summary>The catalogue of cars takes over each car's tier.</summary>
    public static void UpdateVehicleRepositoryValues()
    {
        foreach (var item in m_CatalogItems.Values)
        {
            // Items that aren't cars in the repository are skipped.
            if (VehicleRepository.Instance.GetCarInfo(item.Id) is { } car) car.Tier = item.Tier;
        }
    }

    /// <summary>
    /// A configured id that is null or empty gives StoreDefault.
    /// </summary>
    public static string GetStoreId() => Config.Instance.GetStoreId() is { Length: > 0 } store ? store : StoreDefault;

    public static CatalogItem? GetCatalogItem(string? item) => item == null ? null : m_CatalogItems.GetValueOrDefault(item);

    public static bool ItemExistsInCatalog(string item) => m_CatalogItems.ContainsKey(item);

    /// <summary>
    /// Check for -1 before calculating with the result: it means that the item is unknown.
    /// </summary>
    public static int GetPrice(string item) => GetCatalogItem(item)?.Price ?? -1;

    public static int GetPriceDiamond(string item) => GetCatalogItem(item)?.PriceDiamond ?? -1;

    public static int GetPriceRewardedAd(string item) => GetCatalogItem(item)?.PriceRewardedAd ?? -1;

    public static int GetUnlockLevel(string item) => GetCatalogItem(item)?.UnlockLevel ?? -1;

    public static int GetTestDriveAdCount(string item) => GetCatalogItem(item)?.TestDriveAdCount ?? 0;

    public static bool IsVehicleNew(string? vehicleName) => GetCatalogItem(vehicleName)?.NewVehicle ?? false;

    public static int GetVehicleTier(string? vehicleName) => GetCatalogItem(vehicleName)?.Tier ?? 0;

    /// <summary>
    /// A negative maximum counts as 4, while 0 stays 0: -1 gives 4, 3 gives 3, and an unknown car
    /// gives 0.
    /// </summary>
    public static int GetVehicleMaxUpgrades(string? vehicleName) => GetCatalogItem(vehicleName) switch
    {
        null => 0,
        { MaxUpgrades: < 0 } => 4,
        var item => item.MaxUpgrades,
    };

    private static void ApplyStore(GetStoreItemsReply reply)
    {
        // Store entries for items outside the catalogue are ignored.
        foreach (var entry in reply.Store) GetCatalogItem(entry.ItemId)?.UpdateFromPlayfabStoreItem(entry);
        FinishCatalog();
    }

    private static void FinishCatalog()
    {
        UpdateVehicleRepositoryValues();
        RememberPaints();
        CatalogUpdated?.Invoke();
    }
}
