namespace Duneshift.Game.Progression;

/// <summary>The result of a claim.</summary>
/// <param name="UpdatedMissions">The missions that the claim has changed, in their new state.</param>
public sealed record MissionCompletionResponse(string RewardType, int RewardAmount, List<Mission> UpdatedMissions);
