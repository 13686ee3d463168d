namespace Duneshift.Game.Backend;

/// <summary>The result of a race, single-player or online, as it is sent to the services.</summary>
public sealed class UpdateScoreParams
{
    /// <summary>When the services started the race (<see cref="Store.Fuel.StartRaceTime"/>).</summary>
    public long startTime;

    public int score;

    public int vehicleIndex;

    public int distance;

    /// <summary>1 the player won, -1 the opponent, 0 nobody; a single-player race counts as won unless its goal was missed.</summary>
    public int win = 1;

    /// <summary>-1 in a single-player race.</summary>
    public int opponentScore = -1;

    public int crashCount;

    public int opposingLaneSeconds;

    public int maxSpeedKmh;

    public int overtakes;

    /// <summary>1 in a test drive.</summary>
    public int td;

    /// <summary>1 with manual gears.</summary>
    public int mg;

    /// <summary>Integrity value, filled just before sending.</summary>
    public int ticket;

    public int spMode;

    /// <summary>1 when the opponent was a bot.</summary>
    public int opponentType;

    public string? opponentId;

    /// <summary>The road's name.</summary>
    public string map = "";
}
