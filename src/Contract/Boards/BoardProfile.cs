namespace Duneshift.Contract;

/// <param name="Statistics">What everybody may know of the player's, by name.</param>
internal sealed record BoardProfile(string? AvatarUrl, Dictionary<string, int> Statistics);
