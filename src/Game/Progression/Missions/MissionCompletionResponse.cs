namespace Duneshift.Game.Progression;

/// <summary>What a claim brought.</summary>
/// <param name="UpdatedMissions">Those that the claim changed, as they are now.</param>
public sealed record MissionCompletionResponse(string RewardType, int RewardAmount, List<Mission> UpdatedMissions);
