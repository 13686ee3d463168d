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

    public Status GetStatus() =>
        OnlineServicePF.ServerTimeSecondsSinceEpoch - m_Day.LastRewardedAdClaimDayStart > TimeSpan.SecondsPerDay
        || m_Day.RewardedAdClaimsToday < m_Day.MaxRewardedAdClaimsPerDay
            ? new CanWatch()
            : new OnCooldown();

    public abstract record Status;

    public sealed record CanWatch : Status;

    public sealed record OnCooldown : Status;
}
