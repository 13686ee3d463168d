using Duneshift.Engine.Time;

namespace Duneshift.Game.Backend;

/// <summary>
/// A leaderboard of the services, with the rows that were loaded so far. Reading a row plans to load the page around it; at most
/// one page per second is loaded.
/// </summary>
public sealed partial class Leaderboard(string statisticName)
{
    private const int PageSize = 50;
    private const float FreshSeconds = 20;
    private const float StaleSeconds = 60;
    private const float SecondsBetweenPages = 1;

    /// <summary>This many rows above and below a requested one are fetched too, unless they are known.</summary>
    private const int Surroundings = 20;

    private const int NoElo = 11_000;

    private readonly string m_StatisticName = statisticName;
    private readonly SortedDictionary<int, LeaderboardItem> m_LeaderboardItems = [];
    private int m_LeaderboardRequestStart;
    private bool m_LoadMoreResults;

    /// <summary>The page that is being loaded.</summary>
    private int? m_Coming;

    /// <summary>The first position that is known to have no row.</summary>
    private int m_End = int.MaxValue;

    private float m_LastLeaderboardQueryTime = -1;
    private float m_LeaderboardLastRequestTime = -1000;
    private float m_LeaderboardAroundLastRequestTime = -1000;
    private DelayedCall? m_NextTry;

    public event Action? LeaderboardUpdated;

    /// <summary>When the board starts anew; null for one that never does.</summary>
    public DateTime? LeaderboardNextReset { get; set; }

    /// <summary>The player's own row.</summary>
    public LeaderboardItem MyStats { get; set; } = new();

    /// <summary>True until the services have told whether the board has any rows.</summary>
    public bool IsUnknown => m_LeaderboardItems.Count == 0 && m_End > 0;

    private static float Now => (float)Clock.Real;

    internal static LeaderboardItem ParseLeaderboardItem(BoardRow row)
    {
        return new LeaderboardItem
        {
            Position = row.Position ?? -1,
            ID = row.PlayerId,
            Name = row.DisplayName,
            AvatarUrl = row.Profile.AvatarUrl,
            Score = row.Value,
            VehicleId = Statistic(PublicStatistic.VehicleIndex),
            RaceCount = Statistic(PublicStatistic.RaceCount),
            Country = Statistic(PublicStatistic.Country, otherwise: -1),
            MultiplayerRaceCount = Statistic(PublicStatistic.MultiplayerRaceCount),
            MultiplayerWinCount = Statistic(PublicStatistic.MultiplayerWinCount),
            MultiplayerWinStreak = Statistic(PublicStatistic.WinStreak),
            MultiplayerWinCountWeekly = Statistic(PublicStatistic.MultiWinCountWeekly),
            Trophy = Statistic(PublicStatistic.Trophy),
            Elo = Statistic(PublicStatistic.Elo, otherwise: NoElo),
            Xp = Statistic(PublicStatistic.Xp),
            IsMyself = row.PlayerId.Length > 0 && row.PlayerId == OnlineServicePF.PlayFabId,
            FetchTime = Now,
        };

        int Statistic(string name, int otherwise = 0) => row.Profile.Statistics.GetValueOrDefault(name, otherwise);
    }

    /// <summary>Called once per frame: requests the planned page.</summary>
    public void Update()
    {
        if (m_LoadMoreResults && Now - m_LastLeaderboardQueryTime > SecondsBetweenPages) PullLeaderboard(m_LeaderboardRequestStart);
    }

    public void PullLeaderboard(int startPosition)
    {
        if (!OnlineServicePF.IsLoggedIn()) return;
        m_LeaderboardLastRequestTime = m_LastLeaderboardQueryTime = Now;
        m_LoadMoreResults = false;
        m_Coming = startPosition;
        if (startPosition == 0) m_End = int.MaxValue;
        BackendClient.Send(new GetLeaderboardRequest(m_StatisticName, startPosition, PageSize), reply =>
        {
            m_Coming = null;
            if (reply.Leaderboard.Count < PageSize) EndAt(startPosition + reply.Leaderboard.Count);
            // In a new season nobody has kept their place.
            if (reply.NextReset > LeaderboardNextReset) ClearLeaderboard();
            LeaderboardNextReset = reply.NextReset;
            ProcessLeaderboardResult(reply.Leaderboard);
        }, error =>
        {
            m_Coming = null;
            OnlineServicePF.OnPlayFabError(error);
        });
    }

    public void RefreshLeaderboard() => PullLeaderboard(0);

    public void RefreshLeaderboardIfNotFresh()
    {
        if (Now - m_LeaderboardLastRequestTime >= FreshSeconds) PullLeaderboard(0);
    }

    public void RefreshLeaderboardAround(Action? callback = null)
    {
        if (!OnlineServicePF.IsLoggedIn()) return;
        m_LeaderboardAroundLastRequestTime = Now;
        BackendClient.Send(new GetLeaderboardAroundPlayerRequest(m_StatisticName, PageSize), reply =>
        {
            ProcessLeaderboardResult(reply.Leaderboard);
            callback?.Invoke();
        }, error =>
        {
            OnlineServicePF.OnPlayFabError(error);
            // The player's experience comes only from this board, and much stays locked without it.
            m_NextTry?.Cancel();
            if (error.MayBeSentAgain) m_NextTry = Timers.AfterReal(OnlineServicePF.SecondsBetweenTries, () => RefreshLeaderboardAround(callback));
        });
    }

    public void RefreshLeaderboardAroundIfNotFresh(Action? callback = null)
    {
        if (Now - m_LeaderboardAroundLastRequestTime >= FreshSeconds) RefreshLeaderboardAround(callback);
    }

    /// <summary>The row, or null if it isn't loaded yet. Missing or old rows around it will be loaded soon.</summary>
    public LeaderboardItem? GetLeaderboardItem(int position)
    {
        if (!m_LeaderboardItems.TryGetValue(position, out var item))
        {
            if (position >= 0 && position < m_End && !IsComing(position)) PlanNextLeaderboardRequest(position);
            return null;
        }

        if (Now - item.FetchTime > StaleSeconds) PlanNextLeaderboardRequest(position);
        else PlanForGap(position);
        return item;
    }

    public void PlanNextLeaderboardRequest(int position)
    {
        m_LeaderboardRequestStart = Math.Max(0, position);
        m_LoadMoreResults = true;
    }

    public void ClearLeaderboard() => m_LeaderboardItems.Clear();

    public bool GetLeaderboardResetRemainingTime(out TimeSpan timeSpan)
    {
        timeSpan = (LeaderboardNextReset - OnlineServicePF.ServerTime).GetValueOrDefault();
        return LeaderboardNextReset != null;
    }

    internal void ProcessLeaderboardResult(List<BoardRow> entries)
    {
        foreach (var entry in entries)
        {
            var item = ParseLeaderboardItem(entry);
            if (item.IsMyself) TakeOwnRow(item);
            m_LeaderboardItems[item.Position] = item;
        }

        LeaderboardUpdated?.Invoke();
    }

    private bool IsComing(int position) => position >= m_Coming && position < m_Coming + PageSize;

    /// <summary>Removes rows after the end, since a new week's board may be shorter than the last one.</summary>
    private void EndAt(int position)
    {
        m_End = position;
        foreach (var old in m_LeaderboardItems.Keys.Where(key => key >= position).ToList()) m_LeaderboardItems.Remove(old);
    }

    private void TakeOwnRow(LeaderboardItem item)
    {
        // Don't show a player who has moved at both the old and the new position.
        if (m_LeaderboardItems.GetValueOrDefault(MyStats.Position) is { IsMyself: true }) m_LeaderboardItems.Remove(MyStats.Position);
        MyStats = item;
        // The tour's last steps don't hold the player up any more.
        if (item.Xp <= 100 || Registry.TutorialStep is TutorialStep.LevelUp or TutorialStep.NicknameAsk) return;
        // A player with that many races on another device doesn't need the tutorial on this one.
        Registry.TutorialStep = TutorialStep.Completed;
        Registry.TutorialShown = true;
        Registry.SoftUpgradeComplete = true;
        Registry.SoftTutorialStep = SoftTutorialStep.Completed;
    }

    /// <summary>The nearest gap above is closed before one below.</summary>
    private void PlanForGap(int position)
    {
        for (var above = position - 1; above >= 0 && above > position - Surroundings; above--)
        {
            if (m_LeaderboardItems.ContainsKey(above) || IsComing(above)) continue;
            PlanNextLeaderboardRequest(above - PageSize + 5);
            return;
        }

        for (var below = position + 1; below < Math.Min(position + Surroundings, m_End); below++)
        {
            if (m_LeaderboardItems.ContainsKey(below) || IsComing(below)) continue;
            PlanNextLeaderboardRequest(below);
            return;
        }
    }
}
