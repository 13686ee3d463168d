namespace Duneshift.Contract;

/// <summary>Sets a balance; only for administrators.</summary>
[CamelCase]
internal sealed record SetCurrencyRequest(int Amount, string? Currency) : IRequest<SetCurrencyReply>;
