namespace Duneshift.Contract;

/// <summary>Asks for a profile with the player's coins, by which people recognise an account of their own.</summary>
[CamelCase]
internal sealed record GetProfileWithGoldRequest(string? PlayerId, string? StoreId, bool WithGarageWorth) : IRequest<GetProfileReply>;
