namespace Duneshift.Contract;

internal sealed record StatisticRow(string Name, int Value);
