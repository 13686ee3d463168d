using Duneshift.Services.Storage;

namespace Duneshift.Services.Players;

/// <summary>What a player owns.</summary>
internal sealed class Belongings(Database data, string account)
{
    /// <summary>The item that removes adverts between races.</summary>
    public const string NoAdverts = "com.corvane.duneshift.noads";

    public bool Owns(string item) =>
        data.Value<long>("SELECT count(*) FROM items WHERE account = $1 AND item = $2", account, item) > 0;

    public void Add(string item, string itemClass, int? uses = null) =>
        data.Run("INSERT INTO items (account, item, class, uses) VALUES ($1, $2, $3, $4)", account, item, itemClass, uses);

    /// <summary>How often something can still be used.</summary>
    public int UsesOf(string item) =>
        (int)data.Value<long>("SELECT uses FROM items WHERE account = $1 AND item = $2", account, item);

    /// <summary>What is used up stays in the list, so that clients learn of it.</summary>
    public void AddUses(string item, string itemClass, int change)
    {
        if (data.Run("UPDATE items SET uses = uses + $3 WHERE account = $1 AND item = $2", account, item, change) == 0)
            Add(item, itemClass, change);
    }

    /// <summary>Adds what an offer is opened with.</summary>
    public void AddToken(string item, string itemClass, string offer) => data.Run(
        "INSERT INTO items (account, item, class, uses, data) VALUES ($1, $2, $3, 1, $4)",
        account, item, itemClass, ServiceJson.Write(new ItemData { OFFER = offer }));

    /// <summary>Uses up a token for the offer; false when the player has none.</summary>
    public bool TakeToken(string itemClass, string offer) => data.Run(
        $"""
        DELETE FROM items WHERE instance =
            (SELECT min(instance) FROM items WHERE account = $1 AND class = $2 AND data ->> '{nameof(ItemData.OFFER)}' = $3)
        """,
        account, itemClass, offer) == 1;

    /// <summary>What was done to an item; null when the player lacks it.</summary>
    public ItemData? DataOf(string item) =>
        data.Value<string>("SELECT data FROM items WHERE account = $1 AND item = $2", account, item) is { } json
            ? ServiceJson.Read<ItemData>(json)
            : null;

    public void SetData(string item, ItemData values) =>
        data.Run("UPDATE items SET data = $3 WHERE account = $1 AND item = $2", account, item, ServiceJson.Write(values));

    public List<InventoryItem> List() => data.Rows(
        "SELECT item, instance, class, uses, data FROM items WHERE account = $1 ORDER BY instance",
        row => new InventoryItem
        {
            ItemId = row.GetString(0),
            InstanceId = row.GetInt64(1).ToString("x"),
            ItemClass = row.GetString(2),
            RemainingUses = row.IsDBNull(3) ? null : row.GetInt32(3),
            CustomData = ServiceJson.Read<ItemData>(row.GetString(4)),
        },
        account);
}
