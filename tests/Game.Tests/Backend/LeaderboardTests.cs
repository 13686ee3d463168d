using Duneshift.Game.Backend;

namespace Duneshift.Game.Tests.Backend;

public sealed class LeaderboardTests
{
    private readonly ScriptedServices m_Services = new();
    private readonly Leaderboard m_Board = new(PublicStatistic.Score);

    public LeaderboardTests()
    {
        m_Services.Answer("getLeaderboard", ContractJson.Write(new GetLeaderboardReply(Rows(-50, -1), null)));
        m_Services.LogIn();
        m_Services.Host.Step(70);
    }

    [Theory]
    [InlineData(120, 120, 0, 0)]
    [InlineData(60, 5, 51, 74)]
    [InlineData(60, 75, 41, 74)]
    [InlineData(60, -1, 41, 79)]
    [InlineData(3, 0, 1, 30)]
    public void Looking_at_a_row_fetches_what_is_missing_around_it(int position, int expectedStart, int firstKnown, int lastKnown)
    {
        if (lastKnown > 0) m_Board.ProcessLeaderboardResult(Rows(firstKnown, lastKnown));
        m_Board.GetLeaderboardItem(position);
        m_Board.Update();
        m_Services.Host.Step(2);
        Assert.Equal(expectedStart, LastPage());
    }

    [Fact]
    public void Rows_grow_old_and_pages_keep_a_second_apart()
    {
        m_Board.ProcessLeaderboardResult(Rows(0, 100));
        m_Services.Host.Step(61 * 60);
        Assert.NotNull(m_Board.GetLeaderboardItem(50));
        m_Board.Update();
        m_Services.Host.Step(2);
        Assert.Equal(50, LastPage());

        m_Board.GetLeaderboardItem(10);
        m_Board.GetLeaderboardItem(300);
        m_Board.Update();
        m_Services.Host.Step(2);
        Assert.Equal(50, LastPage());
        m_Services.Host.Step(60);
        m_Board.Update();
        m_Services.Host.Step(2);
        Assert.Equal(300, LastPage());
    }

    [Fact]
    public void Behind_the_end_of_a_board_nothing_is_looked_for_until_the_next_refresh()
    {
        Refresh(lastRow: 7);
        for (var second = 0; second < 5; second++)
        {
            Assert.Null(m_Board.GetLeaderboardItem(8));
            m_Board.Update();
            m_Services.Host.Step(61);
        }

        Assert.Single(m_Services.Requests, request => request.Function == "getLeaderboard");
        Refresh(lastRow: 8);
        Assert.NotNull(m_Board.GetLeaderboardItem(8));

        void Refresh(int lastRow)
        {
            m_Services.Answer("getLeaderboard", ContractJson.Write(new GetLeaderboardReply(Rows(0, lastRow), null)));
            m_Board.RefreshLeaderboard();
            m_Services.Host.Step(2);
        }
    }

    [Fact]
    public void A_page_on_its_way_is_not_asked_for_again()
    {
        m_Board.RefreshLeaderboard();
        m_Board.GetLeaderboardItem(3);
        m_Services.Host.Step(61);
        m_Board.Update();
        m_Services.Host.Step(2);
        Assert.Single(m_Services.Requests, request => request.Function == "getLeaderboard");
    }

    [Fact]
    public void The_own_row_tells_the_players_experience()
    {
        OnlineServicePF.EndlessLeaderboard.ProcessLeaderboardResult([OwnRow(7)]);
        Assert.Equal(7, OnlineServicePF.EndlessLeaderboard.MyStats.Position);
        Assert.Equal(1100, OnlineServicePF.MyElo);
        Assert.Equal(2, OnlineServicePF.MyLevel);
        Assert.Equal(TutorialStep.Completed, Registry.TutorialStep);
    }

    [Fact]
    public void Who_has_moved_up_stands_in_one_place()
    {
        foreach (var position in (int[])[7, 3]) m_Board.ProcessLeaderboardResult([OwnRow(position)]);
        Assert.NotNull(m_Board.GetLeaderboardItem(3));
        Assert.Null(m_Board.GetLeaderboardItem(7));
    }

    private static BoardRow OwnRow(int position) => new()
    {
        Position = position, PlayerId = "me", Profile = new BoardProfile(null, new() { [PublicStatistic.Xp] = 101 }),
    };

    private static List<BoardRow> Rows(int first, int last) =>
        [.. Enumerable.Range(first, last - first + 1).Select(position => new BoardRow { Position = position })];

    private int LastPage() => m_Services.Requests.FindLast(request => request.Function == "getLeaderboard") is { Values: { } values }
        ? values["Start"]!.GetValue<int>()
        : -1;
}
