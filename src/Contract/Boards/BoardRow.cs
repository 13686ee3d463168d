namespace Duneshift.Contract;

/// <summary>A player on a board, or among friends.</summary>
internal sealed record BoardRow
{
    /// <summary>The position, counted from 0; null in the friend list.</summary>
    public int? Position { get; init; }

    public string PlayerId { get; init; } = "";

    public string DisplayName { get; init; } = "";

    /// <summary>The ranked value; in the friend list, when the friend was last online.</summary>
    public int Value { get; init; }

    public BoardProfile Profile { get; init; } = new(null, []);
}
