using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>What a player owns of horns, avatars, packs and the driver's gear, by category and number.</summary>
internal sealed class OwnedExpressions : Dictionary<string, List<int>>
{
    private const string Document = "ExpressionsInventory";

    /// <summary>The first of each category is free.</summary>
    public static OwnedExpressions Of(Player player)
    {
        var owned = player.Documents.Read<OwnedExpressions>(Document) ?? [];
        foreach (var category in ExpressionTable.Categories) owned.TryAdd(category, [0]);
        return owned;
    }

    public bool Has(string category, int id) => this[category].Contains(id);

    public void Add(Player player, string category, int id)
    {
        this[category].Add(id);
        player.Documents.Write(Document, this);
    }
}
