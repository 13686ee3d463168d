namespace Duneshift.Contract;

/// <summary>Requests all missions. New ones are assigned first if a new day or week has begun.</summary>
internal sealed record GetClientMissionData2Request : IRequest<ClientMissionDto>;
