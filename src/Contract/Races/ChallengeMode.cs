namespace Duneshift.Contract;

/// <summary>A player's progress on the challenge ladder.</summary>
/// <param name="Level">The index of the level to win next.</param>
internal sealed record ChallengeMode(int Level);
