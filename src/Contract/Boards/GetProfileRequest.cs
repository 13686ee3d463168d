namespace Duneshift.Contract;

/// <summary>Requests a player's public profile.</summary>
/// <param name="StoreId">The store with whose prices the garage's value is calculated.</param>
[CamelCase]
internal sealed record GetProfileRequest(string? PlayerId, string? StoreId, bool WithGarageWorth) : IRequest<GetProfileReply>;
