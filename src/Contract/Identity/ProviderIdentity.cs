namespace Duneshift.Contract;

/// <summary>An identity of an outer provider.</summary>
/// <param name="Token">The proof of the sign-in for the services. Must never be shown or logged.</param>
internal sealed record ProviderIdentity(string UserId, string Token);
