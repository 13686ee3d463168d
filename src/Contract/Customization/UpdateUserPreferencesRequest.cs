namespace Duneshift.Contract;

/// <summary>Stores the player's choice of gear and chats for all their devices and for other players.</summary>
/// <param name="Chosen">The properties of <see cref="EquippedExpressions"/> that the player has changed, and when, in epoch
/// seconds. The others are kept. If missing, as from games of an earlier version, everything is stored.</param>
internal sealed record UpdateUserPreferencesRequest(UserPreferences UserPreferences, Dictionary<string, long>? Chosen = null)
    : IRequest<UpdateUserPreferencesResponse>;
