namespace Duneshift.Contract;

internal static class ItemClass
{
    public const string Vehicle = "VEHICLE";
    public const string PowerUp = "POWER_UP";

    /// <summary>A permanent product of the practice shop.</summary>
    public const string Product = "PRODUCT";

    /// <summary>Opens one of the changing offers.</summary>
    public const string ExchangeToken = "EXCHANGE_TOKEN";

    /// <summary>Opens a lasting offer.</summary>
    public const string FixedOfferToken = "FIXED_OFFER_TOKEN";
}
