namespace Duneshift.Contract;

/// <summary>An administrator's wish for a balance.</summary>
[CamelCase]
internal sealed record SetCurrencyRequest(int Amount, string? Currency) : IRequest<SetCurrencyReply>;
