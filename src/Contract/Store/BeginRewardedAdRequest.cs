namespace Duneshift.Contract;

/// <summary>A video begins.</summary>
/// <param name="Clip">Its id.</param>
internal sealed record BeginRewardedAdRequest(string? Clip) : IRequest<BeginRewardedAdReply>;
