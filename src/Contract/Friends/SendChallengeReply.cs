namespace Duneshift.Contract;

/// <param name="Sent">Null for the services' own players, which the game simulates.</param>
/// <param name="BotSeconds">Seconds until such a player accepts the challenge; null if they don't.</param>
internal sealed record SendChallengeReply(bool? Sent, int? BotSeconds);
