namespace Duneshift.Contract;

/// <summary>Lets a device open the player's account no more.</summary>
internal sealed record UnlinkCustomIdRequest(string? CustomId) : IRequest<UnlinkIdentityReply>;
