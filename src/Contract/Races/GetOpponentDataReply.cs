namespace Duneshift.Contract;

internal sealed record GetOpponentDataReply
{
    /// <summary>The driver whose name the bot borrows.</summary>
    public BoardRow? PlayerLeaderboardEntry { get; init; }

    /// <summary>The driver's online races: the lowest bit is set when the last one was won.</summary>
    public int LastMatches { get; init; }

    public string VehicleId { get; init; } = "";

    /// <summary>1 for a bot; otherwise the search for a real opponent continues.</summary>
    public int PlayerType { get; init; }

    /// <summary>Which list of bot settings applies, and which of its entries.</summary>
    public string? BType { get; init; }

    public int BIndex { get; init; }

    /// <summary>How strong its car is.</summary>
    public string? VP { get; init; }
}
