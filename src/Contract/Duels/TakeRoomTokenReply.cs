namespace Duneshift.Contract;

internal sealed record TakeRoomTokenReply(string Name);
