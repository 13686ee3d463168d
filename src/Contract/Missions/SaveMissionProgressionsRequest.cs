namespace Duneshift.Contract;

/// <summary>Keeps how far a player's missions have come, so that other devices go on from there.</summary>
internal sealed record SaveMissionProgressionsRequest(MissionProgressionDto?[]? Progressions) : IRequest<SaveMissionProgressionsReply>;
