namespace Duneshift.Contract;

/// <summary>The race's start time is part of the fuel data.</summary>
internal sealed record StartRaceReply : Balances
{
    public int Success { get; init; }

    /// <summary>Kept with the answer, so that a repeated one names the same race. Games read it from the fuel data.</summary>
    public long? StartRaceTime { get; init; }
}
