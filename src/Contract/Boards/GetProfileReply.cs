namespace Duneshift.Contract;

internal sealed record GetProfileReply
{
    public string PlayerId { get; init; } = "";

    public string DisplayName { get; init; } = "";

    public string? AvatarUrl { get; init; }

    public DateTime LastLogin { get; init; }

    /// <summary>The catalogue's number of the car.</summary>
    public int LastUsedVehicle { get; init; }

    public List<string> Vehicles { get; init; } = [];

    /// <summary>The total price of all cars; only if requested.</summary>
    public int? GarageWorth { get; init; }

    /// <summary>The last online races, the newest last.</summary>
    public List<MatchRow> Matches { get; init; } = [];

    public List<StatisticRow> Statistics { get; init; } = [];

    public List<MissionDto> Achievements { get; init; } = [];

    /// <summary>The keys that were won in each bet room, by its place in the list of rooms.</summary>
    public Dictionary<int, int> KeyTrophies { get; init; } = [];

    public EquippedExpressions EquippedExpressions { get; init; } = new();

    /// <summary>Coins; only if requested.</summary>
    public int? Gold { get; init; }
}
