namespace Duneshift.Contract;

/// <summary>How a player shows to others.</summary>
internal sealed record PlayerName(string DisplayName, string? AvatarUrl);
