namespace Duneshift.Services.Players;

/// <summary>Stores the positions of a player's cars.</summary>
internal static class GaragePlaces
{
    /// <summary>The statistic that counts the garages beyond the first.</summary>
    public const string Count = "GaragesBought";

    private const string Document = "GARAGE_POSITIONS";
    private const int Places = 5;

    /// <summary>As it was last sent; a new player's layout has the cars of the start.</summary>
    public static GarageLayout Of(Player player, string[] firstCars) => player.Documents.Read<GarageLayout>(Document)
        ?? new GarageLayout([new GarageRow("", [.. Enumerable.Range(0, Places).Select(place => firstCars.ElementAtOrDefault(place) ?? "")])]);

    public static int CountOf(Player player) => player.Statistics.Count(Count) + 1;

    /// <summary>Keeps each car that the player owns at the first place that names it.</summary>
    public static void Save(Player player, GarageLayout layout)
    {
        var left = player.Belongings.List().Select(item => item.ItemId).ToHashSet();
        // Whoever owns many cars has many garages, and a spare one beside them.
        var most = left.Count + CountOf(player);
        var garages = (layout.Garages ?? []).OfType<GarageRow>().Take(most)
            .Select(garage => new GarageRow("", [.. (garage.Positions ?? []).Take(Places).Select(Keep)]));
        player.Documents.Write(Document, new GarageLayout([.. garages]));

        string? Keep(string? car) => car != null && left.Remove(car) ? car : "";
    }
}
