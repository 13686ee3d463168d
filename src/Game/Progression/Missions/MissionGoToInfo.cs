namespace Duneshift.Game.Progression;

/// <summary>Data for the button that leads to where a mission can be completed.</summary>
/// <param name="MissionType">The name of its kind.</param>
public sealed record MissionGoToInfo(string MissionType, MissionManager.GameMode? RequiredGameMode, string? RequiredMap);
