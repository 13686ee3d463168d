namespace Duneshift.Contract;

/// <summary>Opens the account that belongs to a secret of the device, and creates it the first time.</summary>
/// <param name="Country">Where the player's machine stands, by its two letters.</param>
internal sealed record LoginWithCustomIdRequest(string? CustomId, string? Country) : IRequest<LoginReply>;
