namespace Duneshift.Contract;

/// <summary>Asks for all missions, after those whose day or week has come were handed out.</summary>
internal sealed record GetClientMissionData2Request : IRequest<ClientMissionDto>;
