namespace Duneshift.Contract;

/// <summary>Lets an outer identity open the player's account from any device.</summary>
internal sealed record LinkIdentityRequest(LoginKind Kind, string Token, bool ForceLink) : IRequest<LinkReply>;
