namespace Duneshift.Contract;

/// <summary>Opens the account linked to an identity of the social network.</summary>
internal sealed record LoginWithFacebookRequest(string AccessToken) : IRequest<LoginReply>;
