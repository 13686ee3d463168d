namespace Duneshift.Game.Progression;

/// <summary>What the services answer to a claim or a restart.</summary>
public sealed class MissionCompletionResponseDto
{
    public string RewardType { get; set; } = "";

    public int RewardAmount { get; set; }

    public List<MissionDto> UpdatedMissions { get; set; } = [];
}
