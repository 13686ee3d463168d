namespace Duneshift.Contract;

internal sealed record GetUserInventoryReply(
    List<InventoryItem> Inventory, Dictionary<string, int> Currencies, UserExpressionsInventory ExpressionsInventory) : Balances;
