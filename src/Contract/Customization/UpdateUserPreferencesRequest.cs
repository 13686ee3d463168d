namespace Duneshift.Contract;

/// <summary>Keeps what the player wears and says, for all their devices and for those who meet them.</summary>
/// <param name="Chosen">
/// What of it the player has chosen, by the names in <see cref="EquippedExpressions"/>, and when, in epoch seconds. The rest stays as it
/// is. Games of an earlier version mean everything.
/// </param>
internal sealed record UpdateUserPreferencesRequest(UserPreferences UserPreferences, Dictionary<string, long>? Chosen = null)
    : IRequest<UpdateUserPreferencesResponse>;
