namespace Duneshift.Contract;

/// <summary>Signs somebody in with a provider of identities, and creates them there the first time.</summary>
internal sealed record SignInToProviderRequest(LoginKind Kind, string Name, string Password) : IRequest<ProviderIdentity>;
