namespace Duneshift.Contract;

/// <summary>Asks for everything about the player that the login itself doesn't tell.</summary>
[CamelCase]
internal sealed record GetWelcomeDataRequest(int Version, string? PushToken, int UtcDiffSeconds, string? PlayerTag, string? PlayFabConfigValues)
    : IRequest<WelcomeData>;
