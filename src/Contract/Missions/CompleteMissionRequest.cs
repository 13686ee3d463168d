namespace Duneshift.Contract;

/// <summary>Claims a completed level of a mission.</summary>
/// <param name="Id">Within the group.</param>
/// <param name="Level">Which of its levels; games of an earlier version mean the current one.</param>
/// <param name="Restarts">How often the mission was restarted.</param>
/// <param name="Acquired">When its set of missions began, in epoch seconds.</param>
internal sealed record CompleteMissionRequest(int Id, string? MissionGroup, int? Level, int? Restarts, long? Acquired) : IRequest<MissionCompletionResponseDto>;
