namespace Duneshift.Services.Players;

/// <summary>Which of the player's cars stands where, garage by garage; an empty text is a free place.</summary>
internal sealed record GarageLayout(GarageLayout.Row[]? Garages)
{
    /// <summary>The statistic that counts the garages beyond the first.</summary>
    public const string Count = "GaragesBought";

    private const string Document = "GARAGE_POSITIONS";
    private const int Places = 5;

    /// <summary>As it was last sent; a new player's layout has the cars of the start.</summary>
    public static GarageLayout Of(Player player, string[] firstCars) => player.Documents.Read<GarageLayout>(Document)
        ?? new GarageLayout([new Row("", [.. Enumerable.Range(0, Places).Select(place => firstCars.ElementAtOrDefault(place) ?? "")])]);

    public static long CountOf(Player player) => player.Statistics[Count] + 1;

    /// <summary>Keeps each car that the player owns at the first place that names it.</summary>
    public void Save(Player player)
    {
        var left = player.Belongings.List().Select(item => item["ItemId"]!.GetValue<string>()).ToHashSet();
        // Whoever owns many cars has many garages, and a spare one beside them.
        var most = left.Count + CountOf(player);
        Row[] garages = [.. (Garages ?? []).OfType<Row>().Take((int)most).Select(garage => new Row("", [.. (garage.Positions ?? []).Take(Places).Select(Keep)]))];
        player.Documents.Write(Document, new GarageLayout(garages));

        string? Keep(string? car) => car != null && left.Remove(car) ? car : "";
    }

    internal sealed record Row(string? Name, string?[]? Positions);
}
