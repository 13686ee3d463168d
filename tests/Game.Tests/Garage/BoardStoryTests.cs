using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Microsoft.Data.Sqlite;

namespace Duneshift.Game.Tests.Garage;

/// <summary>A player among three and among a hundred thousand others.</summary>
public sealed class BoardStoryTests : DealerStory
{
    private static BoardPanel Board => Ui.LeaderboardPanel.EndlessLeaderboardPanel;

    [Theory]
    [InlineData(3, 1)]
    [InlineData(3, 3)]
    [InlineData(100_000, 50_000)]
    [InlineData(100_000, 100_000)]
    public void The_best_and_the_player_are_found_on_any_board(int players, int rank)
    {
        OpenGarage();
        Fill(players, rank);
        OnlineServicePF.EndlessLeaderboard.ClearLeaderboard();
        Wait(21);
        Click(Ui.UserPanel.LeaderboardButton);
        Wait(0.5f);
        Press(Key.Q);
        Wait(3);
        Assert.Equal(Enumerable.Range(0, Board.Rows.Count()), Positions());
        Assert.Equal(Math.Min(players, 8), Board.Rows.Count());
        Assert.Equal((rank - 1, rank > 8 ? 1 : 0), (Board.PlayerUserItem.Item!.Position, Board.PlayerUserItem.Alpha));

        Click(Board.SwitchToggle);
        Wait(3);
        var rows = Board.Rows.ToList();
        Assert.Equal(rank - 1, rows.Single(row => row.Item!.IsMyself).Item!.Position);
        Assert.Equal(Enumerable.Range(Positions().First(), rows.Count), Positions());
        Assert.Equal(rank == players, rows[^1].Item!.IsMyself);
        Assert.Equal((0, 0), (Board.PlayerUserItem.Alpha, Errors));
    }

    [Fact]
    public void Whoever_was_overtaken_during_a_race_reads_the_rank_of_today_before_the_next_one()
    {
        OpenGarage();
        Fill(players: 20, rank: 3);
        Wait(21);
        ComeHome();
        Assert.Equal(2, OnlineServicePF.EndlessLeaderboard.MyStats.Position);
    }

    [Fact]
    public void Whoever_was_overtaken_finds_the_own_row_below_the_others()
    {
        OpenGarage();
        Fill(players: 20, rank: 3);
        Wait(21);
        Click(Ui.UserPanel.LeaderboardButton);
        Wait(0.5f);
        Press(Key.Q);
        Wait(21);
        Assert.Equal((2, 0), (Board.PlayerUserItem.Item!.Position, Board.PlayerUserItem.Alpha));
        Press(Key.Escape);
        Run($"UPDATE statistics SET value = value + 100 WHERE name = 'score' AND account <> '{OnlineServicePF.PlayFabId}'");
        // Recent data isn't requested again.
        Wait(21);
        Click(Ui.UserPanel.LeaderboardButton);
        Wait(3);
        Assert.Equal((19, 1), (Board.PlayerUserItem.Item!.Position, Board.PlayerUserItem.Alpha));
    }

    [Fact]
    public void An_open_board_begins_anew_with_the_season()
    {
        OpenGarage();
        Click(Ui.UserPanel.LeaderboardButton);
        Wait(2);
        var board = Ui.LeaderboardPanel.PvpLeaderboardPanel;
        var best = board.Rows.First().Item!;
        var weekly = OnlineServicePF.WinningsWeeklyLeaderboard;
        weekly.PullLeaderboard(50);
        Wait(1);
        var later = weekly.GetLeaderboardItem(70);
        Assert.NotNull(later);
        weekly.GetLeaderboardResetRemainingTime(out var left);
        Services.Time.Pass(left);
        // The game takes over the services' time when it logs in.
        Services.LogIn();
        Wait(25);
        weekly.GetLeaderboardResetRemainingTime(out left);
        Assert.True(left.TotalDays > 6);
        Assert.NotSame(later, weekly.GetLeaderboardItem(70));
        Assert.True(board.Rows.First().Item!.Score < best.Score);
    }

    [Fact]
    public void A_board_that_cannot_come_says_so_until_it_does()
    {
        OpenGarage();
        Services.LosesAnswers = true;
        Click(Ui.UserPanel.LeaderboardButton);
        Wait(3);
        Assert.Contains(Localization.Localize("ID_Offline"), Notes());

        Services.LosesAnswers = false;
        Wait(3);
        Assert.NotEmpty(Ui.LeaderboardPanel.PvpLeaderboardPanel.Rows);
        Assert.DoesNotContain(Localization.Localize("ID_Offline"), Notes());
    }

    private static IEnumerable<string> Notes() =>
        Ui.LeaderboardPanel.PvpLeaderboardPanel.Object.GetAllBelow<Label>().Where(label => label.Parent!.Shown).Select(label => label.Text);

    private static IEnumerable<int> Positions() => Board.Rows.Select(row => row.Item!.Position);

    /// <summary>Replaces the board's players with new ones, and gives the own player a rank.</summary>
    private void Fill(int players, int rank) => Run($"""
        BEGIN;
        DELETE FROM statistics WHERE name = 'score';
        CREATE TEMP TABLE crowd AS
            WITH RECURSIVE numbers (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < {players})
            SELECT n FROM numbers;
        INSERT INTO accounts (id, name, created) SELECT 'C' || n, 'Player ' || n, 0 FROM crowd WHERE n <> {rank};
        INSERT INTO statistics (account, name, value)
            SELECT iif(n = {rank}, '{OnlineServicePF.PlayFabId}', 'C' || n), 'score', 1 + {players} - n FROM crowd;
        COMMIT;
        """);

    /// <summary>Changes what the services have stored.</summary>
    private void Run(string sql)
    {
        using var connection = new SqliteConnection($"Data Source={Services.File};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }
}
