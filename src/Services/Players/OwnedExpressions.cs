namespace Duneshift.Services.Players;

/// <summary>Keeps what a player owns of horns, avatars, packs and the driver's gear.</summary>
internal static class OwnedExpressions
{
    private const string Document = "ExpressionsInventory";

    public static UserExpressionsInventory Of(Player player) => player.Documents.Read<UserExpressionsInventory>(Document) ?? new UserExpressionsInventory();

    public static void Add(Player player, string category, int id)
    {
        var owned = Of(player);
        owned.Of(category).Add(id);
        player.Documents.Write(Document, owned);
    }
}
