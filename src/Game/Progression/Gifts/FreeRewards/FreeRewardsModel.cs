using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Progression;

/// <summary>
/// Small daily rewards in stages: first free, then for videos, and then only after a wait. They start again a day after the last
/// claim.
/// </summary>
public sealed class FreeRewardsModel : IDisposable
{
    private Dictionary<int, FreeRewardsDto.MultiStageRewardDto> m_Rewards = [];

    public FreeRewardsModel() => OnlineServicePF.UpdateLoop += TellUpdate;

    /// <summary>Raised with new data, and in every frame, since the time left changes.</summary>
    public event Action? OnUpdate;

    /// <summary>Whether one of them is free now.</summary>
    public bool HasFree => m_Rewards.Keys.Any(type => GetStatus((MultiStageClaimableRewardType)type) is IMultiStageRewardStatus.Free);

    public void Dispose() => OnlineServicePF.UpdateLoop -= TellUpdate;

    internal void Parse(FreeRewardsDto dto)
    {
        m_Rewards = dto.Rewards;
        TellUpdate();
    }

    public IMultiStageRewardStatus GetStatus(MultiStageClaimableRewardType type)
    {
        if (!m_Rewards.TryGetValue((int)type, out var reward) || reward.Stages.Length == 0)
            return new IMultiStageRewardStatus.OnCooldown(0, (int)TimeSpan.SecondsPerDay);
        var secondsLeft = Math.Max(0, reward.LastClaimTime + TimeSpan.SecondsPerDay - OnlineServicePF.ServerTimeSecondsSinceEpoch);
        var index = secondsLeft > 0 ? reward.StageIndex : 0;
        var stage = reward.Stages[index % reward.Stages.Length];
        return stage.StageType switch
        {
            MultiStageClaimableStageType.FreeClaim => new IMultiStageRewardStatus.Free(stage.Amount),
            MultiStageClaimableStageType.RewardedClaim => new IMultiStageRewardStatus.Rewarded(stage.Amount),
            _ => new IMultiStageRewardStatus.OnCooldown(reward.Stages[(index + 1) % reward.Stages.Length].Amount, secondsLeft),
        };
    }

    /// <summary>The request for the reward of that kind that the player sees.</summary>
    internal ClaimFreeRewardRequest WishFor(MultiStageClaimableRewardType type)
    {
        var seen = m_Rewards.GetValueOrDefault((int)type);
        return new ClaimFreeRewardRequest((int)type, seen?.StageIndex, seen?.LastClaimTime);
    }

    /// <summary>
    /// Claims the reward, after a video if necessary. The callback is called when the services have granted it.
    /// </summary>
    /// <param name="callIfFailed">Called instead if there is no reward.</param>
    public void Claim(MultiStageClaimableRewardType type, Action callback, Action callIfFailed)
    {
        switch (GetStatus(type))
        {
            case IMultiStageRewardStatus.Free: OnlineServicePF.ClaimFreeReward(type, callback, callIfFailed); break;
            case IMultiStageRewardStatus.Rewarded: AdManager.Instance.ShowRewardedVideo(RewardType.FreeReward, (int)type, callback, callIfFailed); break;
        }
    }

    private void TellUpdate() => OnUpdate?.Invoke();
}
