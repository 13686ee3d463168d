namespace Duneshift.Game.Progression;

/// <summary>Win online races in a row.</summary>
public sealed class WinComboMission : SimpleEventRunCountTrackingMission
{
    public int NeededWinStreak => Whole();

    public override int GetRequiredEventRunCount() => NeededWinStreak;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode)
    {
        if (mode == MissionManager.GameMode.Multi) EventRunCount = winner == EnWinner.User ? EventRunCount + 1 : 0;
    }
}
