namespace Duneshift.Contract;

/// <summary>Opens the account that belongs to an identity of the other kind.</summary>
internal sealed record LoginWithAppleRequest(string IdentityToken) : IRequest<LoginReply>;
