namespace Duneshift.Contract;

/// <param name="SessionTicket">Opens the account to whoever has it.</param>
/// <param name="NewlyCreated">This login made the account.</param>
internal sealed record LoginReply(string PlayerId, string SessionTicket, bool NewlyCreated, LoginEntity? Entity, LoginInfo? Info);
