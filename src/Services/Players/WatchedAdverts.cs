using Duneshift.Services.Functions;

namespace Duneshift.Services.Players;

/// <summary>Adverts that a player watched towards an item and has not spent yet.</summary>
internal sealed class WatchedAdverts
{
    private const string Document = "RewardedAdCounters";

    public List<Counter> Items { get; init; } = [];

    public static WatchedAdverts Of(Player player) => player.Documents.Read<WatchedAdverts>(Document) ?? new WatchedAdverts();

    /// <summary>One more towards an item that can be had for adverts.</summary>
    public static void Count(Call call, string item)
    {
        if (!call.Tables.Cars.TryGetValue(item, out var car) || car.AdPrice <= 0 || call.Player.Belongings.Owns(item))
            throw Refusal.BadRequest("NotOnSale", $"\"{item}\" cannot be had for adverts");
        AdvertLimit.Take(call);
        var watched = Of(call.Player);
        var count = watched.For(item) + 1;
        watched.Spend(item);
        watched.Items.Add(new Counter(item, count));
        watched.Save(call.Player);
    }

    public int For(string item) => Items.Find(counter => counter.ItemId == item)?.Count ?? 0;

    public void Spend(string item) => Items.RemoveAll(counter => counter.ItemId == item);

    public void Save(Player player) => player.Documents.Write(Document, this);

    internal sealed record Counter(string ItemId, int Count);
}
