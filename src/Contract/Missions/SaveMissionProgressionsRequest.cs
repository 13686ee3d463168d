namespace Duneshift.Contract;

/// <summary>Stores the progress of a player's missions, so that it can be continued on other devices.</summary>
internal sealed record SaveMissionProgressionsRequest(MissionProgressionDto?[]? Progressions) : IRequest<SaveMissionProgressionsReply>;
