namespace Duneshift.Contract;

/// <summary>Keeps what the player wears and says, for all their devices and for those who meet them.</summary>
internal sealed record UpdateUserPreferencesRequest(UserPreferences UserPreferences) : IRequest<UpdateUserPreferencesResponse>;
