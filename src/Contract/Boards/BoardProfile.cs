namespace Duneshift.Contract;

/// <param name="Statistics">The player's public statistics, by name.</param>
internal sealed record BoardProfile(string? AvatarUrl, Dictionary<string, int> Statistics);
