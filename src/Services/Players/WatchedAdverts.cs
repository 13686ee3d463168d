namespace Duneshift.Services.Players;

/// <summary>Adverts that a player watched towards an item and has not spent yet.</summary>
internal sealed class WatchedAdverts
{
    private const string m_Document = "RewardedAdCounters";

    public List<Counter> Items { get; init; } = [];

    public static WatchedAdverts Of(Player player) => player.Documents.Read<WatchedAdverts>(m_Document) ?? new WatchedAdverts();

    public int For(string item) => Items.Find(counter => counter.ItemId == item)?.Count ?? 0;

    public void Spend(string item) => Items.RemoveAll(counter => counter.ItemId == item);

    public void Save(Player player) => player.Documents.Write(m_Document, this);

    internal sealed record Counter(string ItemId, int Count);
}
