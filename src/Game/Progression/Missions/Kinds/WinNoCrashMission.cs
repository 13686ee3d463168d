/*
 * Steps towards NeededWins with each qualifying race; other races leave the count unchanged.
 */
using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Win online races without a crash.</summary>
public sealed class WinNoCrashMission : SimpleEventRunCountTrackingMission
{
    public int NeededWins => Whole();

    public override int GetRequiredEventRunCount() => NeededWins;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode)
    {
        // The hook's arguments carry no crash count, so it comes from the last score result.
        if (winner == EnWinner.User && mode == MissionManager.GameMode.Multi && OnlineServicePF.LastUpdateScoreResult.CrashCount == 0) IncrementProgress();
    }
}
