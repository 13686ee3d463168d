namespace Duneshift.Contract;

/// <summary>Small rewards in stages, by the numbers of their kinds.</summary>
internal sealed record FreeRewardsDto(Dictionary<int, FreeRewardsDto.MultiStageRewardDto> Rewards)
{
    /// <param name="LastClaimTime">In epoch seconds.</param>
    /// <param name="StageIndex">The stage that comes next.</param>
    internal sealed record MultiStageRewardDto(StageDto[] Stages, long LastClaimTime, int StageIndex);

    internal sealed record StageDto(MultiStageClaimableStageType StageType, int Amount);
}
