using Duneshift.Services.Functions;
using static Duneshift.Contract.PublicStatistic;

namespace Duneshift.Services.Players;

/// <summary>The players ranked by one statistic.</summary>
internal sealed class Board
{
    private const int MostRows = 100;

    private static readonly string[] m_Boards = [Score, MultiWinCountWeekly, Winnings, WinningsWeekly];

    /// <summary>The names of the public statistics.</summary>
    private static readonly string[] m_Shown =
    [
        VehicleIndex, RaceCount, Country, MultiplayerRaceCount, MultiplayerWinCount, WinStreak, MultiWinCountWeekly,
        Trophy, Elo, Xp,
    ];

    private readonly Call m_Call;
    private readonly string m_Statistic;
    private readonly long m_Period;

    public Board(Call call, string statistic)
    {
        if (!m_Boards.Contains(statistic)) throw Refusal.BadRequest(RefusalReason.UnknownBoard, $"There is no board of \"{statistic}\"");
        m_Call = call;
        m_Statistic = statistic;
        m_Period = Statistics.PeriodOf(statistic, call.Now);
        Rivals.Advance(call.Data, call.Tables, call.Now);
    }

    public DateTime? NextReset => Statistics.NextReset(m_Statistic, m_Call.Now) is { } seconds
        ? DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime
        : null;

    /// <summary>A player's public statistics.</summary>
    public static Dictionary<string, int> ShownOf(Call call, string account)
    {
        var shown = new Dictionary<string, int>();
        var found = call.Data.Rows("SELECT name, period, value FROM statistics WHERE account = $1",
            row => (Name: row.GetString(0), Period: row.GetInt64(1), Value: row.GetInt64(2)), account);
        foreach (var (name, period, value) in found)
        {
            if (m_Shown.Contains(name) && period == Statistics.PeriodOf(name, call.Now)) shown[name] = Statistics.Cut(value);
        }

        return shown;
    }

    /// <summary>As many rows above as below the player's, as far as there are any.</summary>
    public List<BoardRow> RowsAround(Player player, int count) => Rows(Math.Max(0, PositionOf(player) - count / 2), count);

    public List<BoardRow> Rows(int start, int count)
    {
        if (start < 0 || count is < 1 or > MostRows)
            throw Refusal.BadRequest(RefusalReason.InvalidArguments, $"A page has 1 to {MostRows} rows from 0 on");
        var (most, above) = StepAt(start);
        var position = start;
        var rows = m_Call.Data.Rows(
            """
            SELECT id, name, avatar, value FROM
                (SELECT account, value FROM statistics WHERE name = $1 AND period = $2 AND value <= $5
                 ORDER BY value DESC, account LIMIT $3 OFFSET $4)
            JOIN accounts ON id = account
            ORDER BY value DESC, id
            """,
            row => (Id: row.GetString(0), Name: row.GetString(1), Avatar: row.IsDBNull(2) ? null : row.GetString(2), Value: row.GetInt64(3)),
            m_Statistic, m_Period, count, start - above, most);
        return rows.ConvertAll(row => new BoardRow
        {
            Position = position++,
            PlayerId = row.Id,
            DisplayName = row.Name,
            Value = Statistics.Cut(row.Value),
            Profile = new BoardProfile(row.Avatar, ShownOf(m_Call, row.Id)),
        });
    }

    public BoardRow RowOf(string account) => RowsAround(m_Call.PlayerWith(account), 1)[0];

    /// <summary>Adds the player to the board with 0 if they have no score yet.</summary>
    private int PositionOf(Player player)
    {
        player.Statistics.Begin(m_Statistic);
        var value = player.Statistics[m_Statistic];
        return (int)m_Call.Data.Value<long>(
            """
            SELECT (SELECT coalesce(sum(players), 0) FROM board_steps WHERE name = $1 AND period = $2 AND least > $5)
                 + (SELECT count(*) FROM statistics WHERE name = $1 AND period = $2 AND value > $3 AND value <= $5)
                 + (SELECT count(*) FROM statistics WHERE name = $1 AND period = $2 AND value = $3 AND account < $4)
            """,
            m_Statistic, m_Period, value, player.Id, MostOfStep(value));
    }

    /// <summary>
    /// The most that players can have in the step of the board where a position lies, and how many stand above it.
    /// </summary>
    private (long Most, long Above) StepAt(int position)
    {
        var found = m_Call.Data.Rows(
            """
            SELECT least, through - players FROM
                (SELECT least, players, sum(players) OVER (ORDER BY least DESC) AS through
                 FROM board_steps WHERE name = $1 AND period = $2)
            WHERE through > $3 ORDER BY least DESC LIMIT 1
            """,
            row => (MostOfStep(row.GetInt64(0)), row.GetInt64(1)), m_Statistic, m_Period, position);
        return found.Count > 0 ? found[0] : (-1, position);
    }

    /// <summary>A step holds all values of the same length that share the first two digits.</summary>
    private static long MostOfStep(long value)
    {
        var unit = 1L;
        while (value / unit >= 100) unit *= 10;
        return value / unit * unit + unit - 1;
    }
}
