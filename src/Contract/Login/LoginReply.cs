namespace Duneshift.Contract;

/// <param name="SessionTicket">Gives access to the account, so it must be kept secret.</param>
/// <param name="NewlyCreated">Whether this login created the account.</param>
internal sealed record LoginReply(string PlayerId, string SessionTicket, bool NewlyCreated, LoginEntity? Entity, LoginInfo? Info);
