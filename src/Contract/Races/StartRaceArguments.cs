namespace Duneshift.Contract;

/// <summary>Announces a race: uses its fuel, and records its stake.</summary>
internal sealed record StartRaceArguments : IRequest<StartRaceReply>
{
    /// <summary>Whether the race is for the stake of a bet room.</summary>
    public bool Bet { get; init; }

    public int RoomId { get; init; }

    public string? OpponentId { get; init; }

    /// <summary>The numbers of power-ups to use up with the start. The game uses them up later, when the race can't be called off.</summary>
    public List<int>? PowerUpsToConsume { get; init; }
}
