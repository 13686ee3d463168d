namespace Duneshift.Game.Core.Races;

public enum EnRaceState
{
    Preparing,
    Running,
    Finished,
    Paused,

    /// <summary>The result is booked, or was waited for long enough: the result screens may open.</summary>
    PostFinished,
}
