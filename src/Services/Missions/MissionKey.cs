namespace Duneshift.Services.Missions;

/// <summary>By which clients name a mission.</summary>
internal sealed record MissionKey(int Id, string? MissionGroup);
