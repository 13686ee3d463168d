namespace Duneshift.Contract;

/// <summary>Requests everything about the player that the login's answer doesn't contain.</summary>
[CamelCase]
internal sealed record GetWelcomeDataRequest(int Version, string? PushToken, int UtcDiffSeconds, string? PlayerTag, string? PlayFabConfigValues)
    : IRequest<WelcomeData>;
