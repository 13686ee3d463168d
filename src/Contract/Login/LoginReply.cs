namespace Duneshift.Contract;

/// <param name="SessionTicket">Gives access to the account, so it must be kept secret.</param>
/// <param name="NewlyCreated">Whether this login created the account.</param>
/// <param name="Variants">What the player gets in the services' experiments; null without any.</param>
internal sealed record LoginReply(
    string PlayerId, string SessionTicket, bool NewlyCreated, LoginEntity? Entity, LoginInfo? Info, IReadOnlyList<string>? Variants = null);
