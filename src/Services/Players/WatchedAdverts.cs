namespace Duneshift.Services.Players;

/// <summary>Adverts that a player watched towards things and has not spent yet.</summary>
internal static class WatchedAdverts
{
    private const string Document = "RewardedAdCounters";

    public static RewardedAdCountersDto Of(Player player) => player.Documents.Read<RewardedAdCountersDto>(Document) ?? new RewardedAdCountersDto();

    /// <summary>Counts or spends some.</summary>
    public static void Change(Player player, Action<RewardedAdCountersDto> change)
    {
        var watched = Of(player);
        change(watched);
        watched.Items.RemoveAll(counter => counter.Count == 0);
        watched.Expressions.RemoveAll(counter => counter.Count == 0);
        player.Documents.Write(Document, watched);
    }

    /// <param name="watched">All of the player's.</param>
    /// <param name="item">A car, or a kind of change to a car.</param>
    public static RewardedAdCountersDto.Counter For(this RewardedAdCountersDto watched, string item)
    {
        if (watched.Items.Find(counter => counter.ItemId == item) is { } found) return found;
        var added = new RewardedAdCountersDto.ItemDto { ItemId = item };
        watched.Items.Add(added);
        return added;
    }

    public static RewardedAdCountersDto.Counter For(this RewardedAdCountersDto watched, string category, int id)
    {
        if (watched.Expressions.Find(counter => counter.Category == category && counter.Id == id) is { } found) return found;
        var added = new RewardedAdCountersDto.ExpressionDto { Category = category, Id = id };
        watched.Expressions.Add(added);
        return added;
    }

    /// <summary>Pays with adverts, or refuses the request when too few were watched.</summary>
    /// <param name="counter">Those that count.</param>
    /// <param name="price">A thing that costs none is not to be had for adverts.</param>
    public static void Spend(this RewardedAdCountersDto.Counter counter, int price)
    {
        if (price <= 0 || counter.Count < price) throw Refusal.BadRequest(RefusalReason.AdvertsMissing, $"{price} adverts needed, {counter.Count} watched");
        counter.Count -= price;
    }
}
