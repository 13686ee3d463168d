namespace Duneshift.Game.Backend;

/// <summary>Announces a race to the services.</summary>
public sealed class StartRaceArguments
{
    /// <summary>The race is run for the stake of a bet room.</summary>
    public bool Bet { get; set; }

    public int RoomId { get; set; }

    public string? OpponentId { get; set; }

    public List<int>? PowerUpsToConsume { get; set; }
}
