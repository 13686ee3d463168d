namespace Duneshift.Contract;

/// <summary>The preferences as the services keep them.</summary>
/// <param name="AvatarUrl">The address of the player's avatar.</param>
internal sealed record UpdateUserPreferencesResponse(UserPreferences UserPreferences, string? AvatarUrl);
