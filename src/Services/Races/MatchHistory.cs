using Duneshift.Services.Functions;

namespace Duneshift.Services.Races;

/// <summary>A player's last online races, the newest first.</summary>
internal static class MatchHistory
{
    public const string Document = "MATCHES";
    private const int Most = 10;

    public static void Add(Call call, RaceReport race)
    {
        // Against a person the client doesn't say who it was.
        if (string.IsNullOrEmpty(race.OpponentId)) return;
        var opponent = call.Data.Rows("SELECT name, avatar FROM accounts WHERE id = $1",
            row => (Name: row.GetString(0), Avatar: row.IsDBNull(1) ? null : row.GetString(1)), race.OpponentId).FirstOrDefault();
        var matches = call.Player.Documents.Read<List<Match>>(Document) ?? [];
        matches.Insert(0, new Match(race.OpponentId, opponent.Name, opponent.Avatar, race.Win));
        call.Player.Documents.Write(Document, matches.Take(Most));
    }

    private sealed record Match(string Opponent, string? OpponentName, string? OpponentAvatarUrl, int Win);
}
