namespace Duneshift.Contract;

/// <summary>Asks for the values by which installed games are tuned, also before a login.</summary>
internal sealed record GetRemoteConfigurationRequest : IRequest<GetRemoteConfigurationReply>;
