namespace Duneshift.Contract;

/// <summary>Makes an invitation that one other player can take.</summary>
internal sealed record GenerateFriendLinkRequest : IRequest<GenerateFriendLinkReply>;
