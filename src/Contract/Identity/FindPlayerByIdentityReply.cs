namespace Duneshift.Contract;

/// <param name="PlayerId">Null if it isn't linked to an account.</param>
internal sealed record FindPlayerByIdentityReply(string UserId, string? PlayerId);
