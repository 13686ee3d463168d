namespace Duneshift.Contract;

/// <summary>The preferences as the services keep them.</summary>
/// <param name="AvatarUrl">Where others see the player's avatar.</param>
internal sealed record UpdateUserPreferencesResponse(UserPreferences UserPreferences, string? AvatarUrl);
