namespace Duneshift.Contract;

/// <summary>Asks whose account an outer identity opens.</summary>
internal sealed record FindPlayerByIdentityRequest(LoginKind Kind, string UserId) : IRequest<FindPlayerByIdentityReply>;
