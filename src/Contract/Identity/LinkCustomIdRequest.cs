namespace Duneshift.Contract;

/// <summary>Lets a device open the player's account.</summary>
internal sealed record LinkCustomIdRequest(string CustomId, bool ForceLink) : IRequest<LinkReply>;
