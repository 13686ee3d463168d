using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>Decides whether another video may count towards an item today.</summary>
public sealed class RewardedAdModel
{
    private RewardedAdDto m_Day = new(0, 0, 0);

    public event Action? ModelUpdated;

    internal void Parse(RewardedAdDto dto)
    {
        m_Day = dto;
        ModelUpdated?.Invoke();
    }

    /// <summary>Videos of which the services don't know yet will count on the day on which they learn of them.</summary>
    public Status GetStatus()
    {
        var isOver = OnlineServicePF.ServerTimeSecondsSinceEpoch - m_Day.LastRewardedAdClaimDayStart > TimeSpan.SecondsPerDay;
        var watched = (isOver ? 0 : m_Day.RewardedAdClaimsToday) + OnlineServicePF.CountUnsentVideosForItems();
        // Before the first login the limit isn't known.
        return watched < m_Day.MaxRewardedAdClaimsPerDay || m_Day.LastRewardedAdClaimDayStart == 0 ? new CanWatch() : new OnCooldown();
    }

    public abstract record Status;

    public sealed record CanWatch : Status;

    public sealed record OnCooldown : Status;
}
