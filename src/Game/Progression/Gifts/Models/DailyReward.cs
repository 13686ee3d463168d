using System.Text.Json.Nodes;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>The older kind of daily reward, with a table of 28 days.</summary>
public sealed class DailyReward
{
    private const int Days = 28;
    private const int FirstGold = 1000;

    public List<DailyRewardItem> m_Items { get; } = [.. Enumerable.Repeat(new DailyRewardItem(0, 0), Days)];

    public int LastClaimedIndex { get; private set; } = -1;

    public DailyRewardItem? LastClaimed => m_Items.ElementAtOrDefault(LastClaimedIndex);

    /// <summary>In epoch seconds.</summary>
    public int LastClaimedTime { get; private set; }

    public int Month => Now.Month;

    /// <summary>Whole days until the next month begins.</summary>
    public int ResetDays => (new DateTime(Now.Year, Now.Month, 1).AddMonths(1) - Now).Days;

    /// <summary>Seconds until the next day begins.</summary>
    public int NextInSeconds => (int)(Now.Date.AddDays(1) - Now).TotalSeconds;

    /// <summary>Whether nothing was claimed today.</summary>
    public bool IsClaimAvailable => DateTime.UnixEpoch.AddSeconds(LastClaimedTime).Date != Now.Date;

    private static DateTime Now => OnlineServicePF.ServerTime;

    public void SetFromBackend(int lastClaimedIndex, int lastClaimedTime) =>
        (LastClaimedIndex, LastClaimedTime) = (lastClaimedIndex, lastClaimedTime);

    /// <summary>Each entry has "t" ("d" for diamonds) and "a", the amount; days beyond the last one repeat it.</summary>
    public void SetItems(JsonArray days)
    {
        m_Items.Clear();
        var item = new DailyRewardItem(FirstGold, 0);
        for (var day = 0; day < Days; day++)
        {
            if (day < days.Count && days[day] is JsonObject entry)
            {
                var amount = entry["a"].AsInt() ?? 0;
                item = entry["t"].AsText() == "d" ? new DailyRewardItem(0, amount) : new DailyRewardItem(amount, 0);
            }

            m_Items.Add(item);
        }
    }
}
