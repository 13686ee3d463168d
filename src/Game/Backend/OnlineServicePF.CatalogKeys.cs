/*
 * Collects the fixed strings of the catalogue: besides the custom data keys, two currency codes,
 * an item class and the fallback store's id. The strings are what counts in the data, and many are
 * shorter than their constants' names, so a constant can be renamed freely but its value can't.
 */
namespace Duneshift.Game.Backend;

/// <summary>The keys of an item's custom data.</summary>
public static partial class OnlineServicePF
{
    /// <summary>
    /// Taken from Currency, so that both names keep the same code.
    /// </summary>
    public const string VIRTUAL_CURRENCY = Currency.Coins;
    public const string VIRTUAL_CURRENCY_DIAMOND = Currency.Diamonds;

    public const string ITEM_CLASS_VEHICLE = "VEHICLE";

    /// <summary>
    /// An id rather than a key: GetStoreId returns it when the configuration names no store.
    /// </summary>
    public const string StoreDefault = "StoreDefault";

    public const string ITEM_CUSTOMDATA_PAINTPRICE_KEY = "PPRICE";
    public const string ITEM_CUSTOMDATA_PRICEREWARDEDAD_KEY = "PRICE_REWARDEDAD";
    public const string ITEM_CUSTOMDATA_SKINPRICE_KEY = "SPRICE";
    public const string ITEM_CUSTOMDATA_UPGRADEPRICE_KEY = "UPPRICE";
    /// <summary>
    /// The key above plus DI, the name under which Balances carries diamonds.
    /// </summary>
    public const string ITEM_CUSTOMDATA_UPGRADEPRICE_DIAMOND_KEY = "UPPRICEDI";
    public const string ITEM_CUSTOMDATA_UNLOCK_LEVEL_KEY = "UNLCKLVL";
    public const string ITEM_CUSTOMDATA_TEST_DRIVE_AD_COUNT_KEY = "TSTDRVADS";
    public const string ITEM_CUSTOMDATA_NEW_KEY = "NEW";
    public const string ITEM_CUSTOMDATA_TIER_KEY = "TIER";
    public const string ITEM_CUSTOMDATA_COLOR_KEY = "COLOR";
    public const string ITEM_CUSTOMDATA_MAX_UPGRADES_KEY = "MAXUPGRADES";
    public const string ITEM_CUSTOMDATA_HANDLING_FACTOR_KEY = "HF";
    public const string ITEM_CUSTOMDATA_BASE_SPEED_KEY = "BS";
    public const string ITEM_CUSTOMDATA_ACCELERATION_KEY = "ACC";
    public const string ITEM_CUSTOMDATA_BASE_RPM_KEY = "BRPM";
    /// <summary>
    /// Differs from the next key only in its last two letters.
    /// </summary>
    public const string ITEM_CUSTOMDATA_DEACCELERATION_BRAKE_KEY = "DEACCBR";
    public const string ITEM_CUSTOMDATA_DEACCELERATION_RESISTANCE_KEY = "DEACCRE";
    public const string ITEM_CUSTOMDATA_SHIFT_UP_WAIT_KEY = "SUPW";
    public const string ITEM_CUSTOMDATA_MAX_RPM_KEY = "MAXRPM";
    /// <summary>
    /// Contains the whole key above it, so keys must be compared in full, not by prefix.
    /// </summary>
    public const string ITEM_CUSTOMDATA_MAX_RPM_HARD_KEY = "MAXRPMH";
    /// <summary>
    /// One letter away from SUPW, which holds the wait instead of the engine speed.
    /// </summary>
    public const string ITEM_CUSTOMDATA_SHIFT_UP_RPM_KEY = "SUPR";
    public const string ITEM_CUSTOMDATA_SHIFT_DOWN_RPM_KEY = "SDOR";
    public const string ITEM_CUSTOMDATA_DIFF_RATIO_KEY = "DR";
    public const string ITEM_CUSTOMDATA_NITRO_CAPACITY_KEY = "NI";
    public const string ITEM_CUSTOMDATA_GEAR_RATIOS_KEY = "GEARR";
    public const string ITEM_CUSTOMDATA_GEAR_POWERS_KEY = "GEARP";
}
