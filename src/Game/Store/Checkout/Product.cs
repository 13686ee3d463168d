namespace Duneshift.Game.Store;

/// <summary>A product as the practice shop sells it.</summary>
/// <param name="Receipt">The proof that it was paid for, as the services wrote it; empty before that.</param>
public sealed record Product(string Id, decimal LocalizedPrice, string Receipt = "")
{
    public string IsoCurrencyCode => "USD";
}
