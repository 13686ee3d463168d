namespace Duneshift.Contract;

/// <param name="Sent">Missing when the friend is one of the services' own players, whom the game races itself.</param>
/// <param name="BotSeconds">In so many seconds that one takes the challenge; missing when it doesn't.</param>
internal sealed record SendChallengeReply(bool? Sent, int? BotSeconds);
