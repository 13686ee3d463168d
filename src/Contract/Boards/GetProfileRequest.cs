namespace Duneshift.Contract;

/// <summary>Asks what everybody may know about a player.</summary>
/// <param name="StoreId">By whose prices the garage's worth is reckoned.</param>
[CamelCase]
internal sealed record GetProfileRequest(string? PlayerId, string? StoreId, bool WithGarageWorth) : IRequest<GetProfileReply>;
