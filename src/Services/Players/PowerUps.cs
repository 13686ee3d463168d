namespace Duneshift.Services.Players;

/// <summary>A player's power-ups, which are used up one by one.</summary>
internal static class PowerUps
{
    public static void Add(Player player, PowerUp type, int count) =>
        player.Belongings.AddUses(NameOf(type), ItemClass.PowerUp, count);

    /// <summary>Uses one up; false when the player has none.</summary>
    public static bool Take(Player player, PowerUp type)
    {
        if (player.Belongings.UsesOf(NameOf(type)) < 1) return false;
        Add(player, type, -1);
        return true;
    }

    public static List<InventoryItem> Of(Player player) =>
        player.Belongings.List().FindAll(item => item.ItemClass == ItemClass.PowerUp);

    private static string NameOf(PowerUp type) => type == PowerUp.SuperNitro ? "SUPER_NITRO" : "SUPER_SPEED";
}
