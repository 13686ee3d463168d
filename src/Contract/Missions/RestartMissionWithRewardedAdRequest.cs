namespace Duneshift.Contract;

/// <summary>Restarts a completed mission, for a video that was watched.</summary>
internal sealed record RestartMissionWithRewardedAdRequest(int Id, string? MissionGroup) : IRequest<RestartMissionWithRewardedAdReply>;
