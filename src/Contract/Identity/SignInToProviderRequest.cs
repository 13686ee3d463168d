namespace Duneshift.Contract;

/// <summary>Signs in with an outer provider, and creates the identity if it is new.</summary>
internal sealed record SignInToProviderRequest(LoginKind Kind, string Name, string Password) : IRequest<ProviderIdentity>;
