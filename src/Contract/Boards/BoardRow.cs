namespace Duneshift.Contract;

/// <summary>A player on a board, or among friends.</summary>
internal sealed record BoardRow
{
    /// <summary>From 0; friends have none.</summary>
    public int? Position { get; init; }

    public string PlayerId { get; init; } = "";

    public string DisplayName { get; init; } = "";

    /// <summary>What the board ranks by; of a friend, when they were seen last.</summary>
    public int Value { get; init; }

    public BoardProfile Profile { get; init; } = new(null, []);
}
