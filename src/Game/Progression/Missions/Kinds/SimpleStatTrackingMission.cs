namespace Duneshift.Game.Progression;

/// <summary>
/// Completed when a statistic of the player's career reaches a goal. The bar shows the statistic, not the progress.
/// </summary>
public abstract class SimpleStatTrackingMission : MissionLevel
{
    public override string Description => Describe("Description", Marked(GetStatRequiredValue()));

    public abstract int GetStatValue();

    public abstract int GetStatRequiredValue();

    public override UIMissionBarData GetBarData() => new(GetStatRequiredValue(), GetStatValue());

    public override void OnMissionLoaded() => CheckWinCondition();

    protected void CheckWinCondition()
    {
        if (GetStatValue() >= GetStatRequiredValue()) Complete();
    }
}
