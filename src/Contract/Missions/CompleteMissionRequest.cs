namespace Duneshift.Contract;

/// <summary>Claims a level of a mission that is done.</summary>
/// <param name="Id">Within the group.</param>
/// <param name="Level">Which of its levels; games of an earlier version mean the current one.</param>
/// <param name="Restarts">How often the mission had begun anew.</param>
/// <param name="Acquired">When its set was handed out, in epoch seconds.</param>
internal sealed record CompleteMissionRequest(int Id, string? MissionGroup, int? Level, int? Restarts, long? Acquired) : IRequest<MissionCompletionResponseDto>;
