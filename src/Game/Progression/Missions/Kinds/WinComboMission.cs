using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Win online races in a row. Leaving a race counts as a defeat, though it has no result.</summary>
public sealed class WinComboMission : SimpleEventRunCountTrackingMission
{
    public int NeededWinStreak => Whole();

    public override int GetRequiredEventRunCount() => NeededWinStreak;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode)
    {
        if (mode == MissionManager.GameMode.Multi) Count(winner == EnWinner.User ? EventRunCount + 1 : 0);
    }

    public override void OnMissionLoaded() => Count(EventRunCount);

    /// <summary>The services may have just settled a race that the player left.</summary>
    public override void OnInventoryUpdated() => Count(EventRunCount);

    private void Count(int wins) => EventRunCount = Math.Min(wins, OnlineServicePF.CareerWinStreak);
}
