/*
 * Adds one per online win, and a defeat doesn't reset the count.
 */
namespace Duneshift.Game.Progression;

/// <summary>Win online races.</summary>
public sealed class WinRaceMission : SimpleEventRunCountTrackingMission
{
    /// <summary>
    /// Rounds the record's value, while Whole() would truncate it: 2.6 gives 3, not 2.
    /// </summary>
    public int NeededWins => (int)MathF.Round(Number());

    public override int GetRequiredEventRunCount() => NeededWins;

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode)
    {
        if (winner == EnWinner.User && mode == MissionManager.GameMode.Multi) IncrementProgress();
    }
}
