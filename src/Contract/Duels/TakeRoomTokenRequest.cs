namespace Duneshift.Contract;

/// <summary>Asks whether a player is who they say.</summary>
internal sealed record TakeRoomTokenRequest(string PlayerId, string Token) : IRequest<TakeRoomTokenReply>;
