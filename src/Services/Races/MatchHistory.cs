using Duneshift.Services.Functions;
using Duneshift.Services.Players;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Races;

/// <summary>A player's last online races, the newest first.</summary>
internal static class MatchHistory
{
    public const string Document = "MATCHES";
    private const int Most = 10;

    public static void Add(Call call, RaceReport race)
    {
        // Against a person the client doesn't say who it was.
        if (!string.IsNullOrEmpty(race.OpponentId)) Add(call.Data, call.Player, race.OpponentId, race.Win);
    }

    /// <param name="win">1, 0 for a draw or -1.</param>
    public static void Add(Database data, Player player, string opponentId, int win)
    {
        var opponent = data.Rows("SELECT name, avatar FROM accounts WHERE id = $1",
            row => (Name: row.GetString(0), Avatar: row.IsDBNull(1) ? null : row.GetString(1)), opponentId).FirstOrDefault();
        var matches = player.Documents.Read<List<Match>>(Document) ?? [];
        matches.Insert(0, new Match(opponentId, opponent.Name, opponent.Avatar, win));
        player.Documents.Write(Document, matches.Take(Most));
    }

    private sealed record Match(string Opponent, string? OpponentName, string? OpponentAvatarUrl, int Win);
}
