namespace Duneshift.Contract;

/// <param name="PlayerId">Missing when it opens none.</param>
internal sealed record FindPlayerByIdentityReply(string UserId, string? PlayerId);
