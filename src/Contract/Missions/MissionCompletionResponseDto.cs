namespace Duneshift.Contract;

/// <summary>What a claimed level has paid, and how its mission stands now.</summary>
internal sealed record MissionCompletionResponseDto : Balances
{
    public string RewardType { get; init; } = "";

    public int RewardAmount { get; init; }

    public MissionDto[] UpdatedMissions { get; init; } = [];
}
