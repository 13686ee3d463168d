namespace Duneshift.Contract;

/// <summary>The race's start stands with the fuel.</summary>
internal sealed record StartRaceReply : Balances
{
    public int Success { get; init; }
}
