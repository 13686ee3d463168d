namespace Duneshift.Game.Progression;

/// <summary>Completed as soon as a condition is true.</summary>
public abstract class BooleanTrackingMission : MissionLevel
{
    public abstract bool GetValue();

    public override UIMissionBarData GetBarData() => new(1, GetValue() ? 1 : 0);

    public override void OnMissionLoaded() => CheckWinCondition();

    protected void CheckWinCondition()
    {
        if (GetValue()) Complete();
    }
}
