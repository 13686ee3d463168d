using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Progression;

/// <summary>Small rewards of each day, in stages: for nothing, for videos, and then a wait. A day after the last claim they begin anew.</summary>
public sealed class FreeRewardsModel
{
    private Dictionary<int, FreeRewardsDto.MultiStageRewardDto> m_Rewards = [];

    /// <summary>Whether one of them costs no more than a press.</summary>
    public bool HasFree => m_Rewards.Keys.Any(type => GetStatus((MultiStageClaimableRewardType)type) is IMultiStageRewardStatus.Free);

    internal void Parse(FreeRewardsDto dto) => m_Rewards = dto.Rewards;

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

    /// <summary>Names the reward of that kind that the player sees.</summary>
    internal ClaimFreeRewardRequest WishFor(MultiStageClaimableRewardType type)
    {
        var seen = m_Rewards.GetValueOrDefault((int)type);
        return new ClaimFreeRewardRequest((int)type, seen?.StageIndex, seen?.LastClaimTime);
    }

    /// <summary>Takes the reward, after a video where it needs one. The callback comes once the services have granted it.</summary>
    public void Claim(MultiStageClaimableRewardType type, Action callback)
    {
        switch (GetStatus(type))
        {
            case IMultiStageRewardStatus.Free: OnlineServicePF.ClaimFreeReward(type, callback); break;
            case IMultiStageRewardStatus.Rewarded: AdManager.Instance.ShowRewardedVideo(RewardType.FreeReward, (int)type, callback); break;
        }
    }
}
