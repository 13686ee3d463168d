namespace Duneshift.Contract;

/// <summary>Stops an outer identity from opening the player's account.</summary>
internal sealed record UnlinkIdentityRequest(LoginKind Kind) : IRequest<UnlinkIdentityReply>;
