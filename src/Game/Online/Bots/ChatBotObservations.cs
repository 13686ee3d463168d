using Duneshift.Engine.Time;
using Duneshift.Game.Customization;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online.Bots;

/// <summary>A bot's view of the race relative to its opponent, updated in every physics step.</summary>
public sealed class ChatBotObservations
{
    /// <summary>The two cars have swapped their order.</summary>
    public bool IntersectedOpponent { get; private set; }

    /// <summary>How fast the gap grows, in m/s; positive while the racer pulls away.</summary>
    public float SpeedDeltaToOpponent { get; private set; }

    /// <summary>In shares of the whole way; positive while the racer is ahead.</summary>
    public float PositionDeltaToOpponent { get; private set; }

    public float RaceProgress { get; private set; }

    public bool InGame { get; private set; }

    public bool InLobby { get; private set; }

    /// <summary>What the opponent has said since the last step.</summary>
    public Chat? ChatReceived { get; set; }

    /// <param name="own">Where the racer's car is along the road.</param>
    public void Update(GameManager race, float own, float opponent)
    {
        var length = (race.FinishLine?.Position.Z ?? 0) - GameManager.StartPosition;
        var delta = (own - opponent) / length;
        IntersectedOpponent = delta * PositionDeltaToOpponent < 0;
        SpeedDeltaToOpponent = length * (delta - PositionDeltaToOpponent) / Clock.StepLength;
        (PositionDeltaToOpponent, RaceProgress) = (delta, (own - GameManager.StartPosition) / length);
        (InGame, InLobby) = (race.RaceState == EnRaceState.Running, race.RaceState == EnRaceState.Finished);
        ChatReceived = null;
    }
}
