namespace Duneshift.Contract;

/// <summary>One of a player's last online races.</summary>
/// <param name="Opponent">Their id.</param>
/// <param name="OpponentName">Missing once they have deleted the account.</param>
/// <param name="Win">1, 0 for a draw or -1.</param>
internal sealed record MatchRow(string Opponent, string? OpponentName, string? OpponentAvatarUrl, int Win);
