namespace Duneshift.Contract;

/// <summary>A player's name and avatar, as others see them.</summary>
internal sealed record PlayerName(string DisplayName, string? AvatarUrl);
