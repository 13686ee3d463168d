namespace Duneshift.Contract;

/// <summary>Asks whether a player's token is valid.</summary>
internal sealed record TakeRoomTokenRequest(string PlayerId, string Token) : IRequest<TakeRoomTokenReply>;
