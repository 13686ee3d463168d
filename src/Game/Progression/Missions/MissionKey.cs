namespace Duneshift.Game.Progression;

/// <summary>Identifies a mission.</summary>
/// <param name="Id">The id within the group.</param>
public readonly record struct MissionKey(int Id, string MissionGroup);
