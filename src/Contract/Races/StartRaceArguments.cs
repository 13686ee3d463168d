namespace Duneshift.Contract;

/// <summary>Announces a race: takes its fuel, and notes its stake.</summary>
internal sealed record StartRaceArguments : IRequest<StartRaceReply>
{
    /// <summary>The race is run for the stake of a bet room.</summary>
    public bool Bet { get; init; }

    public int RoomId { get; init; }

    public string? OpponentId { get; init; }
}
