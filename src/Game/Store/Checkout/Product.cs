namespace Duneshift.Game.Store;

/// <summary>A product as the practice shop sells it.</summary>
/// <param name="Receipt">The proof that it was paid for, as the services wrote it; empty before that.</param>
public sealed record Product(string Id, decimal LocalizedPrice, string Receipt = "")
{
    public string IsoCurrencyCode => "USD";

    public string LocalizedPriceString => Write(LocalizedPrice);

    /// <summary>An amount of play money as the player's language writes it.</summary>
    public static string Write(decimal dollars) => string.Format(Localization.Instance.Culture, Localization.Localize("ID_DollarsX"), dollars);
}
