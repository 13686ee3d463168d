namespace Duneshift.Contract;

/// <summary>Lets a completed mission begin anew, for a video that was watched.</summary>
internal sealed record RestartMissionWithRewardedAdRequest(int Id, string? MissionGroup) : IRequest<RestartMissionWithRewardedAdReply>;
