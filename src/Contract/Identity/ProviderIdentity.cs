namespace Duneshift.Contract;

/// <summary>Somebody as a provider of identities knows them.</summary>
/// <param name="Token">Proves the sign-in to the services: never shown or logged.</param>
internal sealed record ProviderIdentity(string UserId, string Token);
