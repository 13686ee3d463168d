namespace Duneshift.Contract;

/// <param name="Value">JSON or a plain text.</param>
internal sealed record PlayerRecord(string Value);
