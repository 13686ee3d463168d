namespace Duneshift.Game.Online.Connections;

/// <summary>The steps of a player in a race for a stake.</summary>
public enum RaceStep
{
    /// <summary>Ready for the countdown; the race begins with its end.</summary>
    Countdown,

    /// <summary>The race has started. Leaving it from now on counts as a defeat.</summary>
    Started,

    /// <summary>The player has finished, or was stopped because the opponent was first.</summary>
    Finished,
}
