namespace Duneshift.Contract;

/// <summary>The reward of a claimed level, and the new state of its mission.</summary>
internal sealed record MissionCompletionResponseDto : Balances
{
    public string RewardType { get; init; } = "";

    public int RewardAmount { get; init; }

    public MissionDto[] UpdatedMissions { get; init; } = [];
}
