using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>A player's last online races, the newest first.</summary>
internal static class MatchHistory
{
    private const string Document = "MATCHES";
    public const int Most = 10;

    /// <param name="win">1, 0 for a draw or -1.</param>
    public static void Add(Player player, string opponent, int win) => Add(player, [(opponent, win)]);

    /// <param name="matches">The oldest first.</param>
    public static void Add(Player player, IEnumerable<(string Opponent, int Win)> matches) => player.Documents.Write(
        Document, matches.Select(match => new Match(match.Opponent, match.Win)).Reverse().Concat(Of(player)).Take(Most));

    /// <summary>Whether each was won, the newest first.</summary>
    public static List<bool> Wins(Player player) => Of(player).ConvertAll(match => match.Win > 0);

    public static List<string> Opponents(Player player) => Of(player).ConvertAll(match => match.Opponent);

    /// <summary>As others see them, the newest last. Of an opponent who has deleted the account no name is left.</summary>
    public static IEnumerable<MatchRow> Tell(Call call, Player player) => Of(player).AsEnumerable().Reverse().Select(match =>
    {
        var opponent = Accounts.Exists(call.Data, match.Opponent) ? call.PlayerWith(match.Opponent).Profile() : null;
        return new MatchRow(match.Opponent, opponent?.DisplayName, opponent?.AvatarUrl, match.Win);
    });

    private static List<Match> Of(Player player) => player.Documents.Read<List<Match>>(Document) ?? [];

    private sealed record Match(string Opponent, int Win);
}
