namespace Duneshift.Game.Progression;

/// <summary>Names one mission.</summary>
/// <param name="Id">Within its group.</param>
public readonly record struct MissionKey(int Id, string MissionGroup);
