namespace Duneshift.Contract;

/// <summary>Opens the account that belongs to a secret of the device, and creates it the first time.</summary>
/// <param name="Country">The two-letter code of the country in which the player's machine is.</param>
internal sealed record LoginWithCustomIdRequest(string? CustomId, string? Country) : IRequest<LoginReply>;
