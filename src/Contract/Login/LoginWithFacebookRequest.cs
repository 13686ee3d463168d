namespace Duneshift.Contract;

/// <summary>Opens the account that belongs to somebody of the social network.</summary>
internal sealed record LoginWithFacebookRequest(string AccessToken) : IRequest<LoginReply>;
