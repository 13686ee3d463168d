namespace Duneshift.Game.Progression;

/// <summary>Where a mission can be worked on.</summary>
/// <param name="MissionType">The name of its kind.</param>
public sealed record MissionGoToInfo(string MissionType, MissionManager.GameMode? RequiredGameMode, string? RequiredMap);
