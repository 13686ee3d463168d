namespace Duneshift.Services.Players;

/// <summary>How a player shows to others.</summary>
internal sealed record Profile(string DisplayName, string? AvatarUrl);
