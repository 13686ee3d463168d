namespace Duneshift.Contract;

/// <summary>Stops a device from opening the player's account.</summary>
internal sealed record UnlinkCustomIdRequest(string? CustomId) : IRequest<UnlinkIdentityReply>;
