namespace Duneshift.Contract;

/// <summary>Opens the account linked to an identity of the second provider.</summary>
internal sealed record LoginWithAppleRequest(string IdentityToken) : IRequest<LoginReply>;
