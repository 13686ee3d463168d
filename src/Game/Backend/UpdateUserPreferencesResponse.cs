namespace Duneshift.Game.Backend;

/// <summary>The preferences as the services keep them.</summary>
public sealed class UpdateUserPreferencesResponse
{
    public UserPreferences? UserPreferences { get; set; }

    /// <summary>Where others see the player's avatar.</summary>
    public string? AvatarUrl { get; set; }
}
