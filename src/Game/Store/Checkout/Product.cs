namespace Duneshift.Game.Store;

/// <summary>A product as the practice shop sells it.</summary>
/// <param name="Receipt">The services' proof of payment; empty before that.</param>
public sealed record Product(string Id, decimal LocalizedPrice, string Receipt = "")
{
    public string IsoCurrencyCode => "USD";

    public string LocalizedPriceString => Write(LocalizedPrice);

    /// <summary>Formats an amount of play money in the player's language.</summary>
    public static string Write(decimal dollars) => Localization.Localize("ID_DollarsX").Fill(dollars);
}
