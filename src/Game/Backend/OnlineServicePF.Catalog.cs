namespace Duneshift.Game.Backend;

/// <summary>Lookups in the catalogue; an unknown item answers -1, 0 or nothing.</summary>
public static partial class OnlineServicePF
{
    private static readonly Dictionary<string, CatalogItem> m_CatalogItems = [];

    public static CatalogItem? GetCatalogItem(string? item) => item == null ? null : m_CatalogItems.GetValueOrDefault(item);

    public static bool ItemExistsInCatalog(string item) => m_CatalogItems.ContainsKey(item);

    public static int GetPrice(string item) => GetCatalogItem(item)?.Price ?? -1;

    public static int GetPriceDiamond(string item) => GetCatalogItem(item)?.PriceDiamond ?? -1;

    public static int GetPriceRewardedAd(string item) => GetCatalogItem(item)?.PriceRewardedAd ?? -1;

    public static int GetUnlockLevel(string item) => GetCatalogItem(item)?.UnlockLevel ?? -1;

    public static int GetTestDriveAdCount(string item) => GetCatalogItem(item)?.TestDriveAdCount ?? 0;

    public static bool IsVehicleNew(string? vehicleName) => GetCatalogItem(vehicleName)?.NewVehicle ?? false;

    public static int GetVehicleTier(string? vehicleName) => GetCatalogItem(vehicleName)?.Tier ?? 0;

    public static int GetVehicleMaxUpgrades(string? vehicleName) => GetCatalogItem(vehicleName) switch
    {
        null => 0,
        { MaxUpgrades: < 0 } => 4,
        var item => item.MaxUpgrades,
    };
}
