using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>What the running race adds to the statistics of the player's career, until its result is recorded there.</summary>
internal static class RunningRace
{
    public static int Overtakes => Unbooked?.TotalOvertakes ?? 0;

    public static int EndlessScore => GameManager.IsEndless ? Unbooked?.Score ?? 0 : 0;

    public static float OpposingLaneSeconds => Unbooked is { } race ? race.TotalOpposingLaneDuration + race.OpposingLaneDuration : 0;

    public static MissionManager.GameMode Mode => MissionManager.GetGameModeForMissions(RaceContext.Kind);

    /// <summary>The running race until its result has arrived; null during test drives, which don't count.</summary>
    private static GameManager? Unbooked => !GameManager.IsTestDriveMode && GameManager.Instance is { ResultArrived: false } race ? race : null;
}
