/*
 * Turns the loosely typed entries of catalogue and store into one item with typed fields.
 * CreateFromPlayfabCatalogItem builds it, then UpdateFromPlayfabStoreItem may lay a store's values
 * over it. Both merge their custom data into m_CustomData, from which ApplyValuesToFields sets the
 * fields again. A key that yields no value leaves its field as it was, so the initial values serve
 * as defaults; only the gear lists are rebuilt from nothing.
 */
using System.Text.Json.Nodes;

namespace Duneshift.Game.Backend;

/// <summary>
/// What the services sell and grant. For a car it holds the prices, its place in the career and the whole tuning of its
/// drivetrain.
/// </summary>
public sealed partial class CatalogItem
{
    /// <summary>
    /// The merged data of all entries taken so far; a later entry replaces the keys it repeats and
    /// keeps the others.
    /// </summary>
    private readonly Dictionary<string, JsonNode> m_CustomData = [];
    /// <summary>
    /// 0 means that skins have no price of their own, and SkinPrice then answers with PaintPrice.
    /// </summary>
    private int m_SkinPrice;
    private int m_UpgradePrice;

    public float HandlingFactor = 1;

    public float BaseSpeedMs = 8;

    public float AccelerationRpmPerSecond = 1000;

    public float BaseRpm = 1000;

    public float DeaccelerationBrakeMs = 22;

    public float DeaccelerationResistanceMs = 0.6f;

    public float ShiftUpAccelerationWaitDuration = 0.4f;

    public float MaxRpm = 6500;

    public float MaxRpmHard = 9000;

    public float ShiftUpRpm = 6000;

    public float ShiftDownRpm = 3000;

    /// <summary>
    /// In the order of the gears: the last ratio is the one that the top speed is worked out from.
    /// </summary>
    public List<float> GearRatios = [];

    public List<float> GearPowers = [];

    public float DiffRatio = 0.5f;

    public float NitroCapacity = 25;

    /// <summary>The player's level from which on the car is sold.</summary>
    public int UnlockLevel = 1;

    /// <summary>Adverts to watch for a test drive.</summary>
    public int TestDriveAdCount;

    public bool NewVehicle;

    public int Tier;

    public string Color = "white";

    /// <summary>The highest level of each upgrade; negative for the default.</summary>
    public int MaxUpgrades = -1;

    public string Id { get; set; } = "";

    public CatalogItemClass ItemClass { get; set; }

    /// <summary>In coins.</summary>
    public int Price { get; set; }

    public int PriceDiamond { get; set; }

    /// <summary>Adverts to watch to get the item.</summary>
    public int PriceRewardedAd { get; set; }

    public int PaintPrice { get; set; }

    /// <summary>
    /// With a PaintPrice of 500, a stored 0 reads as 500 and a stored 200 as 200.
    /// </summary>
    public int SkinPrice
    {
        get => m_SkinPrice == 0 ? PaintPrice : m_SkinPrice;
        set => m_SkinPrice = value;
    }

    /// <summary>
    /// Falls back to PaintPrice in the same way, so an upgrade price of 0 doesn't mean free.
    /// </summary>
    public int UpgradePrice
    {
        get => m_UpgradePrice == 0 ? PaintPrice : m_UpgradePrice;
        set => m_UpgradePrice = value;
    }

    public int UpgradePriceDiamond { get; set; }

    public IReadOnlyDictionary<string, JsonNode> CustomData => m_CustomData;

    /// <summary>Builds an item from an entry of the catalogue, whose custom data is JSON in a text.</summary>
    internal static CatalogItem CreateFromPlayfabCatalogItem(CatalogEntry entry)
    {
        // Only cars are told apart here; an entry of another class becomes Other.
        var item = new CatalogItem
        {
            Id = entry.ItemId, ItemClass = entry.ItemClass == Contract.ItemClass.Vehicle ? CatalogItemClass.Vehicle : CatalogItemClass.Other,
        };
        item.TakePrices(entry.Prices);
        // Custom data that isn't a JSON object is passed over, and the item keeps its defaults.
        if (LenientJson.Parse(entry.CustomData) is JsonObject data) item.TakeCustomData(data);
        return item;
    }

    /// <summary>Overrides prices and custom data with those of a store's entry.</summary>
    internal void UpdateFromPlayfabStoreItem(StoreRow entry)
    {
        TakePrices(entry.Prices);
        if (entry.CustomData != null) TakeCustomData(entry.CustomData);
    }

    /// <summary>
    /// May run repeatedly, as it does after each merge. A value set on a field by hand is lost here
    /// if m_CustomData has a number or text for its key.
    /// </summary>
    public void ApplyValuesToFields()
    {
        PaintPrice = Whole(OnlineServicePF.ITEM_CUSTOMDATA_PAINTPRICE_KEY, PaintPrice);
        PriceRewardedAd = Whole(OnlineServicePF.ITEM_CUSTOMDATA_PRICEREWARDEDAD_KEY, PriceRewardedAd);
        // Works on the field, not on SkinPrice: the property would store the paint price as the
        // skin's own, which would then no longer follow a store's new paint price. The same holds
        // for the upgrade price.
        m_SkinPrice = Whole(OnlineServicePF.ITEM_CUSTOMDATA_SKINPRICE_KEY, m_SkinPrice);
        m_UpgradePrice = Whole(OnlineServicePF.ITEM_CUSTOMDATA_UPGRADEPRICE_KEY, m_UpgradePrice);
        UpgradePriceDiamond = Whole(OnlineServicePF.ITEM_CUSTOMDATA_UPGRADEPRICE_DIAMOND_KEY, UpgradePriceDiamond);
        UnlockLevel = Whole(OnlineServicePF.ITEM_CUSTOMDATA_UNLOCK_LEVEL_KEY, UnlockLevel);
        TestDriveAdCount = Whole(OnlineServicePF.ITEM_CUSTOMDATA_TEST_DRIVE_AD_COUNT_KEY, TestDriveAdCount);
        // The flag is a number in the data, true above 0; the current value is turned into 1 or 0
        // to serve as the fallback.
        NewVehicle = Whole(OnlineServicePF.ITEM_CUSTOMDATA_NEW_KEY, NewVehicle ? 1 : 0) > 0;
        Tier = Whole(OnlineServicePF.ITEM_CUSTOMDATA_TIER_KEY, Tier);
        Color = m_CustomData.GetValueOrDefault(OnlineServicePF.ITEM_CUSTOMDATA_COLOR_KEY).AsText() ?? Color;
        MaxUpgrades = Whole(OnlineServicePF.ITEM_CUSTOMDATA_MAX_UPGRADES_KEY, MaxUpgrades);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_HANDLING_FACTOR_KEY, ref HandlingFactor);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_BASE_SPEED_KEY, ref BaseSpeedMs);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_ACCELERATION_KEY, ref AccelerationRpmPerSecond);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_BASE_RPM_KEY, ref BaseRpm);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_DEACCELERATION_BRAKE_KEY, ref DeaccelerationBrakeMs);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_DEACCELERATION_RESISTANCE_KEY, ref DeaccelerationResistanceMs);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_SHIFT_UP_WAIT_KEY, ref ShiftUpAccelerationWaitDuration);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_MAX_RPM_KEY, ref MaxRpm);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_MAX_RPM_HARD_KEY, ref MaxRpmHard);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_SHIFT_UP_RPM_KEY, ref ShiftUpRpm);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_SHIFT_DOWN_RPM_KEY, ref ShiftDownRpm);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_DIFF_RATIO_KEY, ref DiffRatio);
        ApplyValue(OnlineServicePF.ITEM_CUSTOMDATA_NITRO_CAPACITY_KEY, ref NitroCapacity);
        // ApplyFloatList appends, so without new lists a store's update would add the gears a
        // second time. An update without gears still finds the catalogue's ones in m_CustomData.
        GearRatios = [];
        GearPowers = [];
        ApplyFloatList(OnlineServicePF.ITEM_CUSTOMDATA_GEAR_RATIOS_KEY, GearRatios);
        ApplyFloatList(OnlineServicePF.ITEM_CUSTOMDATA_GEAR_POWERS_KEY, GearPowers);
    }

    /// <summary>
    /// The tuning values are fields because a property can't be passed by reference.
    /// </summary>
    public void ApplyValue(string key, ref float field) =>
        field = m_CustomData.GetValueOrDefault(key).AsFloat() ?? field;

    /// <summary>Appends the numbers of a text such as "3.2;2.1;1.5".</summary>
    public void ApplyFloatList(string key, List<float> list)
    {
        var text = m_CustomData.GetValueOrDefault(key).AsText() ?? "";
        foreach (var piece in text.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            // A piece that isn't a number is left out, and the later ones move up a place.
            if (LenientJson.ParseFloat(piece) is { } number) list.Add(number);
        }
    }

    private int Whole(string key, int current) => m_CustomData.GetValueOrDefault(key).AsInt() ?? current;

    /// <summary>
    /// A currency that the entry doesn't name keeps its price: a store that lists only coins leaves
    /// the diamonds alone.
    /// </summary>
    private void TakePrices(Dictionary<string, int> prices)
    {
        Price = prices.GetValueOrDefault(Currency.Coins, Price);
        PriceDiamond = prices.GetValueOrDefault(Currency.Diamonds, PriceDiamond);
    }

    private void TakeCustomData(JsonObject data)
    {
        foreach (var (key, value) in data)
        {
            // A JSON null can't erase a value from an earlier entry.
            if (value != null) m_CustomData[key] = value;
        }

        ApplyValuesToFields();
    }
}
