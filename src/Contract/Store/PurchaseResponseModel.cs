namespace Duneshift.Contract;

/// <summary>What a purchase has changed, as games of an earlier version read it.</summary>
internal sealed record PurchaseResponseModel(bool Success, string VirtualCurrency, int Balance, int SpentCO, int SpentDI);
