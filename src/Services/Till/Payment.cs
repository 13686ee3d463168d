namespace Duneshift.Services.Till;

/// <summary>A recorded payment.</summary>
/// <param name="Transaction">The id under which the player's device asked for it.</param>
/// <param name="Product">What was paid for.</param>
/// <param name="Offer">Which offer that was, where the product stands for changing ones.</param>
internal sealed record Payment(string Account, string Transaction, string Product, string? Offer);
