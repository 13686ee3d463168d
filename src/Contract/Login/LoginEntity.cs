namespace Duneshift.Contract;

internal sealed record LoginEntity(string Id, string Type);
