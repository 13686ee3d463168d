namespace Duneshift.Game.Progression;

/// <summary>The free rewards as the services tell them, by the numbers of their types.</summary>
public sealed record FreeRewardsDto(Dictionary<int, FreeRewardsDto.MultiStageRewardDto> Rewards)
{
    /// <param name="LastClaimTime">In epoch seconds.</param>
    /// <param name="StageIndex">The stage that comes next.</param>
    public sealed record MultiStageRewardDto(StageDto[] Stages, long LastClaimTime, int StageIndex);

    public sealed record StageDto(MultiStageClaimableStageType StageType, int Amount);
}
