namespace Duneshift.Contract;

/// <summary>Requests the remote configuration. Works before a login too.</summary>
internal sealed record GetRemoteConfigurationRequest : IRequest<GetRemoteConfigurationReply>;
