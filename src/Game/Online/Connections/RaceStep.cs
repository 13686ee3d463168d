namespace Duneshift.Game.Online.Connections;

/// <summary>The steps of a player in a race for a stake.</summary>
public enum RaceStep
{
    /// <summary>Ready for the countdown; the race begins with its end.</summary>
    Countdown,

    /// <summary>On the road: who leaves from now on loses.</summary>
    Started,

    /// <summary>Over the line, or stopped because the opponent was first.</summary>
    Finished,
}
