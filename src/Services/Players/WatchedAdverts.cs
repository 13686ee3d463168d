namespace Duneshift.Services.Players;

/// <summary>Adverts that a player watched towards things and has not spent yet.</summary>
internal sealed class WatchedAdverts
{
    private const string Document = "RewardedAdCounters";

    public List<ItemCounter> Items { get; init; } = [];

    public List<ExpressionCounter> Expressions { get; init; } = [];

    public static WatchedAdverts Of(Player player) => player.Documents.Read<WatchedAdverts>(Document) ?? new WatchedAdverts();

    /// <summary>Counts or spends some.</summary>
    public static void Change(Player player, Action<WatchedAdverts> change)
    {
        var watched = Of(player);
        change(watched);
        watched.Items.RemoveAll(counter => counter.Count == 0);
        watched.Expressions.RemoveAll(counter => counter.Count == 0);
        player.Documents.Write(Document, watched);
    }

    /// <param name="item">A car, or a kind of change to a car.</param>
    public AdvertCounter For(string item)
    {
        if (Items.Find(counter => counter.ItemId == item) is { } found) return found;
        var added = new ItemCounter { ItemId = item };
        Items.Add(added);
        return added;
    }

    public AdvertCounter For(string category, int id)
    {
        if (Expressions.Find(counter => counter.Category == category && counter.Id == id) is { } found) return found;
        var added = new ExpressionCounter { Category = category, Id = id };
        Expressions.Add(added);
        return added;
    }

    internal abstract class AdvertCounter
    {
        public int Count { get; set; }

        /// <summary>Pays with adverts, or refuses the request when too few were watched.</summary>
        /// <param name="price">A thing that costs none is not to be had for adverts.</param>
        public void Spend(int price)
        {
            if (price <= 0 || Count < price) throw Refusal.BadRequest("AdvertsMissing", $"{price} adverts needed, {Count} watched");
            Count -= price;
        }
    }

    internal sealed class ItemCounter : AdvertCounter
    {
        public string ItemId { get; init; } = "";
    }

    internal sealed class ExpressionCounter : AdvertCounter
    {
        public string Category { get; init; } = "";

        public int Id { get; init; }
    }
}
