namespace Duneshift.Contract;

/// <summary>The race's start time is part of the fuel data.</summary>
internal sealed record StartRaceReply : Balances
{
    public int Success { get; init; }
}
