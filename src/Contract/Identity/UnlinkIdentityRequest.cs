namespace Duneshift.Contract;

/// <summary>Lets an outer identity open the player's account no more.</summary>
internal sealed record UnlinkIdentityRequest(LoginKind Kind) : IRequest<UnlinkIdentityReply>;
