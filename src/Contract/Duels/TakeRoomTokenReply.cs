namespace Duneshift.Contract;

/// <param name="MostMetresPerSecond">With the player's fastest car.</param>
internal sealed record TakeRoomTokenReply(string Name, double MostMetresPerSecond);
