namespace Duneshift.Contract;

/// <summary>Requests a profile with the player's coins, by which players recognise another account of their own.</summary>
[CamelCase]
internal sealed record GetProfileWithGoldRequest(string? PlayerId, string? StoreId, bool WithGarageWorth) : IRequest<GetProfileReply>;
