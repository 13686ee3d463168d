namespace Duneshift.Game.Core.Races;

public enum EnRaceState
{
    Preparing,
    Running,
    Finished,
    Paused,

    /// <summary>The services have settled the result, or it took too long: the result screens may open.</summary>
    PostFinished,
}
